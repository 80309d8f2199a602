using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a ride that stands still.</summary>
public partial class InGameUI_Pause : InGameUI_Base
{
    public static event Action? GamePaused;

    /// <summary>May be raised when no game was paused.</summary>
    public static event Action? GameResumed;

    public override void Enter() => Callbacks.Raise(GamePaused, this);

    public override void Exit() => Callbacks.Raise(GameResumed, this);
}
