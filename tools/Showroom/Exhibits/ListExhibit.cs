using System.Numerics;
using Korvalo.Engine.Content;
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
        var layout = new OSVLayoutModule();
        var view = new ScrollView { Place = Place.TopLeft(88f, 40f, 900f, 1000f), Components = { layout } };
        var grid = new OSVGridLayoutModule { useFixedHeight = true, fixedHeight = 92f };
        view.Content.Layout = new GridLayout { Spacing = new Vector2(14f), ConstraintCount = 1 };
        view.Content.Components.Add(grid);
        grid.SetGridLayoutVertical();
        host.World.Scenes.Create("list").Add(new Canvas("list") { Children = { new SampleLand(), view } });

        var list = new OSVEngine(layout, Count, new Template("row", static () => new Row()), static index => null);
        Step("jump", () => list.JumpToIndex(2500));
        Step("middle", () => list.ScrollToIndex(2520));
        Step("end", () => view.NormalisedPosition = Vector2.Zero);
        Step("glide", () => view.Velocity = new Vector2(0f, -20000f));
    }

    private sealed class Row : OSVElement
    {
        private readonly Label _name = new("", TextStyles.Title) { Place = Place.Left(34f) };

        public Row()
        {
            FocusCorners = new Vector4(20f);
            Children.Add([new Shape(Surfaces.Panel with { Corners = new Vector4(20f) }) { Place = Place.Fill(), IsTouchTarget = false }, _name]);
        }

        public override void SetContent(int index, object? data)
        {
            base.SetContent(index, data);
            Span<char> text = stackalloc char[16];
            text.TryWrite($"Level {index + 1}", out int length);
            _name.Write(text[..length]);
        }
    }
}
