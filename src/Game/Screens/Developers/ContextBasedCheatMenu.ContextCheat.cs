namespace Korvalo.Game.Screens.Developers;

public sealed partial class ContextBasedCheatMenu
{
    /// <param name="Text">What its button says.</param>
    public sealed record ContextCheat(string Text, Action buttonAction);
}
