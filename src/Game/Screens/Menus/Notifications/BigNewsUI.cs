/*
 * Shows a text as one huge word, with anything after the first line break on a tag below it. The
 * base class times the banner and calls Appear and Hide with a way from 0 to 1, which are turned
 * into opacity and scale here.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>News in letters as high as a hand, which answer what the player has just done. A second line stands on a tag.</summary>
public sealed class BigNewsUI : NotificationBaseUI
{
    private const float FirstSize = 1.25f;
    private const float LastSize = 0.94f;

    private static readonly TextStyle Letters = new() { Size = 190f, Weight = 900, LineHeight = 1f, Spacing = -0.05f, Lean = Surfaces.Lean, Wraps = false, ShadowDrop = 10f, Shadow = Palette.Ink5 };

    private readonly Label _word = new("", Letters) { Colour = Palette.Sun };
    private readonly Label _more = new("", TextStyles.Title with { Wraps = false });
    private readonly Shape _tag;

    public BigNewsUI()
        : base("big news")
    {
        Place = Place.TopLeft(60f, 0f);
        IsTouchable = false;
        _tag = new Shape(Surfaces.Tag) { Layout = new RowLayout { Padding = new Insets(34f, 16f, 34f, 18f) }, Children = { _more } };
        Layout = new ColumnLayout(12f) { Alignment = Spot.TopLeft };
        Children.Add([_word, _tag]);
    }

    public override void StartNotification(Notification notification)
    {
        // Splits at the first break only: "A\nB\nC" gives "A" and "B\nC". Even an empty text
        // yields one entry, so lines[0] exists.
        string[] lines = notification.GeneralTextString.Split('\n', 2, StringSplitOptions.TrimEntries);
        _word.Text = lines[0];
        _more.Text = lines.ElementAtOrDefault(1) ?? "";
        _tag.IsActiveItself = lines.Length > 1;
        // Comes last, so that the texts are in place when the base makes its first call to Appear.
        base.StartNotification(notification);
    }

    protected override void Appear(float way)
    {
        // Opaque from the middle of the way on, when the scale is still 1.125, so the last of the
        // shrinking is seen in full.
        Alpha = Numbers.Clamp01(2f * way);
        Rect.LocalScale = new Vector3(float.Lerp(FirstSize, 1f, way));
    }

    protected override void Hide(float way)
    {
        Alpha = 1f - way;
        // Goes on shrinking below full size, in the same direction as on arrival.
        Rect.LocalScale = new Vector3(float.Lerp(1f, LastSize, way));
    }
}
