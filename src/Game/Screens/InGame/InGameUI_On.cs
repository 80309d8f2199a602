using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The display over a level that is being ridden.</summary>
public partial class InGameUI_On : Component
{
    /// <summary>
    /// The tricks of the run by kind, the total last, and the factor of their points. Each call adds the trick that is still being
    /// counted, so it is made once for each run.
    /// </summary>
    public (IReadOnlyList<TrickTotal> Totals, float TimeModifier) GetGainedPointsDuringGame() => ([], 1f);
}
