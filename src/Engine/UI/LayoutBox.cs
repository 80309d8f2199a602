namespace Korvalo.Engine.UI;

/// <summary>Directly in a canvas: the part of the screen without notch. Whatever touches one of its sides reaches on past it.</summary>
public sealed class LayoutBox(string name = "") : UIElement(name)
{
    /// <summary>How far things that touch a side are drawn past it, so that no notch leaves a gap.</summary>
    public const float Reach = 160f;

    /// <summary>The same above, where notches of phones held upright take more.</summary>
    public const float ReachAbove = 400f;

    /// <summary>
    /// Keeps as much free on both sides as the larger notch takes, so that nothing stands askew, and takes all of the height but for
    /// a notch above a phone held upright.
    /// False keeps clear of each edge by what covers that one.
    /// </summary>
    public bool AlwaysAppliesBothSides { get; init; } = true;
}
