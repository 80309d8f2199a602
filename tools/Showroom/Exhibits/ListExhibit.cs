/*
 * Puts 5000 numbers into a scrolling list, to show that it moves well at that length. Open gives
 * the list a way to make rows and then the entries, and the steps move it by jump, scroll,
 * position and speed. The list hands an entry to a Row, which only rewrites its label.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Five thousand entries in a list with a dozen rows; the steps lead to other places of it.</summary>
public sealed class ListExhibit : Exhibit
{
    private const int Count = 5000;

    public override string Description => "A list of 5000 entries that scrolls as lightly as a short one.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        var list = new ScrollList<int>(static () => new Row())
        {
            Place = Place.TopLeft(88f, 40f, 900f, 1000f),
            CellSize = new Vector2(0f, 92f),
            Spacing = new Vector2(14f),
        };
        host.World.Scenes.Create("list").Add(new Canvas("list") { Children = { new SampleLand(), list } });
        list.Show([.. Enumerable.Range(1, Count)]);

        Step("jump", () => list.JumpTo(2500));
        Step("middle", () => list.ScrollTo(2520));
        Step("end", () => list.NormalisedPosition = Vector2.Zero);
        Step("glide", () => list.Velocity = new Vector2(0f, -20000f));
    }

    /// <summary>
    /// A row isn't bound to one entry: Show may be called again with another number, so it has to
    /// set all that depends on the entry.
    /// </summary>
    private sealed class Row : ListRow<int>
    {
        private readonly Label _name = new("", TextStyles.Title) { Place = Place.Left(34f) };

        public Row()
        {
            FocusCorners = new Vector4(20f);
            Children.Add([new Shape(Surfaces.Panel with { Corners = new Vector4(20f) }) { Place = Place.Fill(), IsTouchTarget = false }, _name]);
        }

        protected override void Show(int entry)
        {
            // The text is written on the stack, so scrolling makes no string for each row. Sixteen
            // characters hold "Level " and ten digits; if a text didn't fit, TryWrite would report
            // length 0 and the label would be empty.
            Span<char> text = stackalloc char[16];
            text.TryWrite($"Level {entry}", out int length);
            _name.Write(text[..length]);
        }
    }
}
