using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>What a button's colours say about it: a face on a tread, into which a press sinks it.</summary>
public sealed record ButtonLook(Colour FaceTop, Colour FaceBottom, Colour Tread)
{
    /// <summary>Every other way.</summary>
    public static readonly ButtonLook Normal = Of("#37798A", "#2A6272", "#163E4A");

    /// <summary>The one way on: once on each screen.</summary>
    public static readonly ButtonLook Main = Of("#FF7430", "#EF4719", "#A82E0C");

    /// <summary>Adverts and gifts.</summary>
    public static readonly ButtonLook Free = Of("#26AE68", "#1C9455", "#0F5A33");

    /// <summary>Many in a list.</summary>
    public static readonly ButtonLook Quiet = Of("#37505A", "#2B424B", "#16272E");

    /// <summary>Deletes or gives up.</summary>
    public static readonly ButtonLook Danger = Of("#84343D", "#6E2B33", "#431820");

    public static readonly ButtonLook Coins = Of("#1D414D", "#17363F", "#C98A12") with { Edge = Palette.Sun };

    public static readonly ButtonLook Gems = Of("#1D414D", "#17363F", "#C2316A") with { Edge = Palette.Berry };

    public static readonly ButtonLook Blueprints = Of("#1D414D", "#17363F", "#2C80C4") with { Edge = Palette.Blue };

    /// <summary>Can't be pressed.</summary>
    public static readonly ButtonLook Off = Of("#2C434C", "#273C44", "#1B2C33") with { Text = Colour.FromHex("#8FA6AC") };

    /// <summary>Colour of a line along the edge of the face, if it has one.</summary>
    public Colour Edge { get; init; } = Colour.Clear;

    public Colour Text { get; init; } = Colour.White;

    private static ButtonLook Of(string faceTop, string faceBottom, string tread) =>
        new(Colour.FromHex(faceTop), Colour.FromHex(faceBottom), Colour.FromHex(tread));
}
