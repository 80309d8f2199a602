namespace Korvalo.Game.Screens.InGame;

/// <summary>The display over a level that is being ridden.</summary>
public partial class InGameUI_On : InGameUI_Base
{
    public override void Enter() => ResetInput();

    public override void Exit() => ResetInput();

    /// <summary>Gives the player a moment to look around before the controls on the screen show.</summary>
    /// <param name="isImmediate">The player knows the place already.</param>
    public void RunLevelStartGracePeriod(bool isImmediate)
    {
    }

    /// <summary>A run begins, and nobody has done any tricks in it.</summary>
    public void ResetGamePoints()
    {
    }

    /// <summary>
    /// The tricks of the run by kind, the total last, and the factor of their points. Each call adds the trick that is still being
    /// counted, so it is made once for each run.
    /// </summary>
    public (IReadOnlyList<TrickTotal> Totals, float TimeModifier) GetGainedPointsDuringGame() => ([], 1f);
}
