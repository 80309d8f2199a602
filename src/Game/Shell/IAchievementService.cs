namespace Korvalo.Game.Shell;

/// <summary>Keeps how much of each achievement a player has, in percent, for all devices of his.</summary>
public interface IAchievementService
{
    /// <param name="onAuthenticated">Told what is known there, as soon as that can be reached.</param>
    void Authenticate(Action<IReadOnlyDictionary<string, double>> onAuthenticated);

    void Send(string id, double percent);
}
