namespace Korvalo.Game.Screens.Framework;

/// <summary>The panels that popups can hold, one entry for each kind. A kind without an entry never opens.</summary>
internal static class CustomContents
{
    public static List<CustomContentSettings> Make() => [];
}
