namespace Korvalo.Game.Online;

/// <summary>The service that knows the player by name and keeps achievements. The one of this machine lets everybody in.</summary>
public static partial class GamesService
{
    /// <param name="onAnswer">Told how it went.</param>
    public static void Authenticate(Action<SignInStatus> onAnswer) => onAnswer(SignInStatus.Success);
}
