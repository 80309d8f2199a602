using System.Globalization;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Versus;

/// <content>Names and times.</content>
public sealed partial class PVPUI
{
    private const string NotFinished = "DNF";
    private const string Unknown = "--";

    private static readonly TimerFormatter_DynamicMmSsAndThreeDecimal GameTimeFormatter = new();

    private (string Player, string Opponent, bool AreShown) _times = ("", "", false);
    private float _opponentStart;
    private float _opponentGoal;
    private int? _opponentTimeId;

    /// <summary>What is shown of the race that has just ended.</summary>
    /// <param name="player">The player's time, as text.</param>
    /// <param name="opponent">The opponent's time, as text. "DNF" lets him ride on, and his time count up to the goal's.</param>
    /// <param name="show">Whether there is anything to show.</param>
    /// <param name="current">Seconds that the opponent has been on the way.</param>
    /// <param name="goal">Seconds that the opponent takes; 0 where nobody knows.</param>
    public void SetPlayerTimes(string player, string opponent, bool show, float current, float goal)
    {
        _times = (GetClock(player), GetClock(opponent), show);
        (_opponentStart, _opponentGoal) = (current, goal);
        if (_page is { } page) ShowTimes(page);
    }

    /// <summary>Times of friends' races come in seconds.</summary>
    private static string GetClock(string time) =>
        float.TryParse(time.AsSpan().TrimEnd('s'), CultureInfo.InvariantCulture, out float seconds) ? GameTimeFormatter.Format(seconds) : time;

    private void SetNamesAndFlags(VersusPage page)
    {
        page.Player.SetProfile(LocalProfileProvider.GetSimple());
        page.Opponent.SetProfile(data?.Profile);
    }

    private void ShowTimes(VersusPage page)
    {
        StopOpponentTime();
        (string player, string opponent, bool areShown) = IsGreeting ? ("", "", false) : _times;
        page.Player.SetTime(player, areShown);
        page.Opponent.SetTime(opponent, areShown);
        bool isThere = opponent == Unknown && _opponentStart >= _opponentGoal;
        if (!areShown || _opponentGoal <= 0f || (opponent != NotFinished && !isThere)) return;

        float start = MathF.Min(_opponentStart, _opponentGoal);
        _opponentTimeId = World.Tweens.Run(start, _opponentGoal, _opponentGoal - start, page.Opponent.SetTime).InRealTime().Id;
    }

    private void StopOpponentTime()
    {
        World.Tweens.Cancel(_opponentTimeId);
        _opponentTimeId = null;
    }
}
