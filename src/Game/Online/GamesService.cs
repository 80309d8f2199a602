using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>The service that knows the player by name and keeps achievements. The one of this machine lets everybody in.</summary>
public static class GamesService
{
    /// <param name="onAnswer">Told how it went. What the player has achieved before is taken over in there, without a word about it.</param>
    public static void Authenticate(Action<SignInStatus> onAnswer) => AchievementManager.SignIn(() => onAnswer(SignInStatus.Success));
}
