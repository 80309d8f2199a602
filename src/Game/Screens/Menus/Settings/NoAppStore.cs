using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>The game came from no store: there is no update to get there, and nothing to rate.</summary>
internal sealed class NoAppStore : IAppStore
{
    public void RequestUpdateInfo(Action<bool?> answer) => CoroutineRunner.WaitOneFrame(() => answer(false));

    public void StartImmediateUpdate(Action ended) => CoroutineRunner.WaitOneFrame(ended);

    public void RequestReviewFlow(Action<Action<Action>?> answer) => CoroutineRunner.WaitOneFrame(() => answer(null));
}
