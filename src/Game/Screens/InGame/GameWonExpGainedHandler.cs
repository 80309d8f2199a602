/*
 * Plays the points of a run as a chain of timed steps. StartCountingTricks stores the figures,
 * clears the rows and starts the first step; StartNextAnimator animates one row and books itself
 * for the next, until all rows have had their turn and the callback is raised. Stars and extra
 * points are added from outside through ShowStar and AddExpToTotalExp.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Experience;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page on which the points of a run are counted: one kind of trick after the other, then the factor for the time, then all of it.</summary>
internal sealed class GameWonExpGainedHandler : UIElement
{
    /// <summary>
    /// As long as a row's delay of 0.25 seconds and its count of 1 second together, so one row ends
    /// as the next begins.
    /// </summary>
    private const float StepSeconds = 1.25f;
    private const float StarSize = 112f;

    /// <summary>
    /// The order has to match the list of tricks, as both are read with the same index.
    /// </summary>
    private readonly GameWonSinglePointsGained[] AllStates =
    [
        new("FLIPS", "0 XP") { Place = Place.TopLeft(92f, 150f, 800f, 72f) },
        new("WHEELIE", "0 XP") { Place = Place.TopLeft(92f, 242f, 800f, 72f) },
    ];

    private readonly GameWonSinglePointsGained ModifierState = new("TIME", "0.0X") { Place = Place.TopLeft(92f, 334f, 800f, 72f) };
    private readonly GameWonSinglePointsGained TotalState = new("TOTAL", "0 XP", isTotal: true) { Place = Place.TopLeft(84f, 456f, 800f, 150f) };
    /// <summary>
    /// Each star lies 126 further right than the one before: at 84, 210 and 336. They stay hidden
    /// until ShowStar.
    /// </summary>
    private readonly GameWonStar[] _stars = [.. Enumerable.Range(0, 3).Select(static i => new GameWonStar(StarSize) { Place = Place.TopLeft(84f + i * (StarSize + 14f), 626f, StarSize, StarSize), IsActiveItself = false })];
    private IReadOnlyList<TrickTotal> listOfPoints = [];
    private Action? onFinishedCallback;
    private float timeModifier;
    private int _total;
    private int curIndex;
    private int? _nextId;

    public GameWonExpGainedHandler()
        : base("points")
    {
        Place = Place.Fill();
        Alpha = 0f;
        IsActiveItself = false;
        Children.Add([.. AllStates, ModifierState, TotalState, .. _stars]);
    }

    /// <param name="list">The tricks by kind.</param>
    /// <param name="modifier">The factor of their points.</param>
    /// <param name="total">What all of it comes to.</param>
    public void StartCountingTricks(IReadOnlyList<TrickTotal> list, float modifier, int total, Action onFinished)
    {
        (listOfPoints, timeModifier, _total, onFinishedCallback, curIndex) = (list, modifier, total, onFinished, 0);
        foreach (GameWonSinglePointsGained row in (ReadOnlySpan<GameWonSinglePointsGained>)[.. AllStates, ModifierState, TotalState]) row.Clear();
        StartNextAnimator();
    }

    /// <summary>Lets a star fall, which is worth something, too.</summary>
    public void ShowStar(int index)
    {
        _stars[index].IsActiveItself = true;
        _stars[index].AnimateWin(index, sound: true);
    }

    public void AddExpToTotalExp(int amount) => TotalState.AddToCurrentScore(amount);

    /// <summary>
    /// Cancels the step that is still booked, so a page that is left neither counts on nor raises
    /// its callback.
    /// </summary>
    protected override void OnDisabled() => World?.Tweens.Cancel(_nextId);

    private void StartNextAnimator()
    {
        // Steps 0 and 1 are the tricks, 2 the time, 3 the total, and 4 raises the callback, 5
        // seconds after the start. A row without points stays faint but still takes its turn.
        int step = curIndex++;
        // Flips are told as a plain number, such as "3", the other row in metres, such as "12m".
        // The list needs an entry for each row.
        if (step < AllStates.Length) AllStates[step].StartAnimating(listOfPoints[step].Points, step == 0 ? $"{listOfPoints[step].Count}" : $"{listOfPoints[step].Count}m");
        else if (step == AllStates.Length) ModifierState.StartAnimating(timeModifier);
        else if (step == AllStates.Length + 1) TotalState.StartAnimating(_total);
        else
        {
            onFinishedCallback?.Invoke();
            return;
        }

        _nextId = World!.Tweens.Call(StepSeconds, StartNextAnimator).InRealTime().Id;
    }
}
