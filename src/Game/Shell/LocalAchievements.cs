/*
 * Counts steps per achievement in the preferences; every change goes through SetSteps, which caps
 * it at the total and stores only a rise.
 */
using Korvalo.Engine.Storage;

namespace Korvalo.Game.Shell;

/// <summary>Keeps achievements on this machine, in the preferences.</summary>
/// <param name="achieved">Told of each one, once.</param>
public sealed class LocalAchievements(Preferences preferences, Action<string> achieved) : IAchievementService
{
    private const string STEPS_KEY_PREFIX = "GameCenterSteps_";

    public void Unlock(string id) => SetSteps(id, 1);

    public void Increment(string id, int steps)
    {
        // The sum is a long, so that it stops at int.MaxValue instead of wrapping.
        if (steps > 0) SetSteps(id, (int)Math.Min(int.MaxValue, (long)GetSteps(id) + steps));
    }

    public void SetStepsAtLeast(string id, int steps) => SetSteps(id, steps);

    private int GetSteps(string id) => preferences.GetInteger(STEPS_KEY_PREFIX + id);

    private void SetSteps(string id, int steps)
    {
        int before = GetSteps(id), total = AchievementManager.GetTotalSteps(id);
        steps = Math.Min(steps, total);
        // Once the total is stored, the capped steps can't exceed it, so achieved isn't called
        // again.
        if (steps <= before) return;
        preferences.Set(STEPS_KEY_PREFIX + id, steps);
        if (steps == total) achieved(id);
    }
}
