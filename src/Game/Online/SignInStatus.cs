namespace Korvalo.Game.Online;

/// <summary>How signing in to the <see cref="GamesService"/> has ended.</summary>
public enum SignInStatus
{
    Success = 0,
    InternalError = 1,
    Canceled = 2,
}
