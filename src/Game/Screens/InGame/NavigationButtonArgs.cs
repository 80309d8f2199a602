namespace Korvalo.Game.Screens.InGame;

/// <summary>What one of the buttons in the corners says and does.</summary>
public sealed record NavigationButtonArgs(string Text, Action OnClick);
