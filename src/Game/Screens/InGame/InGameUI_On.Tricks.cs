using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Screens.InGame;

/// <content>The tricks of the run. Two notices take turns, so that a new combo can begin while the last one is celebrated.</content>
public partial class InGameUI_On
{
    private const float MostTimeModifier = 5f;

    private readonly TrickNotificationUI[] _trickNotificationUI = [new(), new()];
    private readonly TrickTotal[] _trickPointsGainedThisGame = new TrickTotal[3];
    private int _notificationIndex;
    private TrickController? _tricks;

    /// <summary>Ends every notice at once.</summary>
    public void ResetTricksNotifs()
    {
        foreach (TrickNotificationUI notice in _trickNotificationUI) notice.OnCelebrationFinished();
    }

    /// <summary>A run begins, and nobody has done any tricks in it.</summary>
    public void ResetGamePoints() => Array.Clear(_trickPointsGainedThisGame);

    public void AddToTrickPointsThisGame(TrickTotal[] gained)
    {
        for (int i = 0; i < gained.Length; i++)
        {
            TrickTotal total = _trickPointsGainedThisGame[i];
            _trickPointsGainedThisGame[i] = new TrickTotal(total.Count + gained[i].Count, total.Points + gained[i].Points);
        }
    }

    /// <summary>The tricks of the run by kind, the total last, and the factor of their points. What is still in the air counts, once.</summary>
    public (IReadOnlyList<TrickTotal> Totals, float TimeModifier) GetGainedPointsDuringGame()
    {
        foreach (TrickNotificationUI notice in _trickNotificationUI) notice.BankUnfinished();
        LevelController? run = LevelController.Instance;
        return (_trickPointsGainedThisGame, GetTimeModifier(run?.GameTime ?? 0f, run?.CurrentLevelData?.TargetTimeFor3Stars ?? 0f));
    }

    /// <summary>Tricks of a fast run are worth up to five times as much.</summary>
    /// <param name="time">Seconds that the run took.</param>
    /// <param name="target">Seconds for three stars.</param>
    internal static float GetTimeModifier(float time, float target)
    {
        float over = time - target;
        if (over < 0f) return MostTimeModifier;
        return target <= 0f ? 1f : MostTimeModifier - 4f * Math.Clamp(over / (target / 60f * 100f), 0f, 1f);
    }

    private void ListenToTricks()
    {
        LeaveTricks();
        _tricks = LevelController.Instance?.PlayerBike?.TrickController;
        if (_tricks is null) return;
        _tricks.TrickDone += OnTrickDone;
        _tricks.TrickEnded += OnTrickEnded;
    }

    private void LeaveTricks()
    {
        if (_tricks is null) return;
        _tricks.TrickDone -= OnTrickDone;
        _tricks.TrickEnded -= OnTrickEnded;
        _tricks = null;
    }

    private void OnTrickDone(float amount, TrickTypes type)
    {
        if (amount > 0f) _trickNotificationUI[_notificationIndex].OnTrickAdded(amount, type);
    }

    private void OnTrickEnded()
    {
        if (_trickNotificationUI[_notificationIndex].OnLanding()) _notificationIndex = 1 - _notificationIndex;
    }
}
