namespace Korvalo.Game.Screens.InGame;

/// <summary>What one of the buttons in the corners says and does.</summary>
public sealed record NavigationButtonArgs(string Text, Action OnClick)
{
    public string Icon { get; init; } = "";

    /// <summary>It costs an advert.</summary>
    public bool IsAd { get; init; }
}
