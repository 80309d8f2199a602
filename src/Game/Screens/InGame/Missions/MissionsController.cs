/*
 * Follows the run through its events and keeps the panel of missions in step with it.
 * OnLevelLoaded decides whether there is anything to show, fills the rows and starts Present,
 * which holds the panel on the stage until the ride runs and then sends it to the corner. During
 * the ride OnFrame brings the metres and the time, OnFlip the counts of flips. OnGameFinished
 * gives the rows their last look and lets the panel slide out after a victory. IsSecondRoundOn
 * guards all of these steps.
 */
using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.InGame.Missions;

/// <summary>
/// Shows the missions of a second round: large beside the rider until the ride begins, then in their corner. Whether they are done, the run
/// decides by itself.
/// </summary>
public sealed class MissionsController : Component
{
    /// <summary>Less of a wheelie is none.</summary>
    private const float LeastWheelie = 0.1f;

    private const float StageWidth = 700f;

    /// <summary>Seconds in which the panel leaves after a victory.</summary>
    public float AnimateUiTime = 0.8f;

    private readonly UIElement _view;
    private readonly UIElement _corner = new("corner");
    private readonly UIElement _stage = new("stage");
    private readonly MissionsPanel _panel = new();
    /// <summary>
    /// Entry i names the mission in row i of the panel, and None marks a row without one.
    /// SetupMissions has to fill both together.
    /// </summary>
    private readonly Mission[] missionTypes = new Mission[MissionsPanel.MostRows];
    /// <summary>
    /// The hold on the stage has no end of its own, so the panel stays there until Present calls
    /// SkipAnimation.
    /// </summary>
    private readonly AnimateBetweenParents _presentation;
    private LevelController? _run;
    private Routine? _presenting;
    private bool hasTimeFailed;
    private float _top;
    private int? _leavingId;

    /// <param name="view">Takes the panel. It may be hidden while the ride goes on.</param>
    public MissionsController(UIElement view)
    {
        _view = view;
        _corner.Children.Add(_panel);

        // It waits beside the rider for as long as he does.
        _presentation = new AnimateBetweenParents
        {
            animationStartParents = [_stage],
            animationEndParents = [_corner],
            transformsToMove = [_panel],
            AnimationParams = { startParentHoldTime = float.PositiveInfinity },
        };
        view.Children.Add([_corner, _stage]);
        view.Components.Add(_presentation);
        // The panel starts out in the corner, so this hides it until a second round is loaded.
        _corner.IsActiveItself = false;
    }

    /// <summary>The ride belongs to a second round, and has not been won yet.</summary>
    public bool IsSecondRoundOn { get; private set; }

    /// <summary>What each row shows.</summary>
    public IEnumerable<(Mission Mission, MissionUI Row)> Shown => missionTypes.Zip(_panel.Rows).Where(static shown => shown.First != Mission.None);

    public string TimeLeft => _panel.TimeLeft.Text;

    /// <summary>What the panel takes in its corner; 0 without one.</summary>
    public float Height => IsSecondRoundOn ? _corner.Rect.Size.Y : 0f;

    private bool IsVisible { set => _corner.IsActiveItself = _stage.IsActiveItself = value; }

    /// <summary>Units from the upper edge to the panel in its corner.</summary>
    public void SetTop(float top)
    {
        _top = top;
        Fit();
    }

    protected override void OnStart()
    {
        _run = LevelController.Instance;
        if (_run is null) return;
        _run.OnLevelLoaded += OnLevelLoaded;
        _run.OnDataReset += OnDataReset;
        _run.OnFlip += OnFlip;
        _run.OnGameFinished += OnGameFinished;
        // A level that was loaded before the subscription raises no event for it any more, so it
        // is taken up here.
        if (_run.GameState != GameState.Null) OnLevelLoaded();
    }

    protected override void OnFrame()
    {
        // Once the goal is reached, time and metres stay as they were last written.
        if (!IsSecondRoundOn || _run is not { IsGoalReached: false, Missions: { } missions } run) return;
        for (int i = 0; i < missionTypes.Length; i++)
        {
            if (missionTypes[i] == Mission.Wheelie) _panel.Rows[i].UpdateMission(run.WheelieDistance);
        }

        float left = missions.OneStarTime - run.GameTime;
        _panel.TimeLeft.Show(left, missions.OneStarTime);
        // Exactly 0 left is still in time. The flag lets the rows be told once in a ride; hidden
        // rows are told too, and SetMission clears their mark before they are used again.
        if (left >= 0f || hasTimeFailed) return;
        hasTimeFailed = true;
        foreach (MissionUI row in _panel.Rows) row.SetGameFailed();
    }

    protected override void OnDestroyed()
    {
        // The routine was handed to CoroutineRunner, so it is stopped there and can't go on moving
        // a panel whose controller is gone.
        CoroutineRunner.Stop(_presenting);
        if (_run is null) return;
        _run.OnLevelLoaded -= OnLevelLoaded;
        _run.OnDataReset -= OnDataReset;
        _run.OnFlip -= OnFlip;
        _run.OnGameFinished -= OnGameFinished;
    }

    /// <summary>
    /// A goal of 0 means that the level doesn't ask for this mission, and SetupMissions leaves it
    /// out. A wheelie of 0.1 or less counts as none.
    /// </summary>
    private static float GetGoal(LevelMetaData.SecondRoundLevelMissions missions, Mission mission) => mission switch
    {
        Mission.FrontFlip => missions.FrontFlips,
        Mission.BackFlip => missions.BackFlips,
        Mission.DoubleFlip => missions.DoubleFlips,
        Mission.TripleFlip => missions.TripleFlips,
        Mission.Wheelie => missions.WheelieDistance > LeastWheelie ? missions.WheelieDistance : 0f,
        _ => 0f,
    };

    /// <summary>
    /// Whatever isn't named falls to the triple flips, so None and Wheelie mustn't be passed;
    /// OnFlip keeps them out.
    /// </summary>
    private static int GetDone(LevelController run, Mission mission) => mission switch
    {
        Mission.FrontFlip => run.NumberOfFrontflipsDone,
        Mission.BackFlip => run.NumberOfBackflipsDone,
        Mission.DoubleFlip => run.NumberOfDoubleflipsDone,
        _ => run.NumberOfTripleflipsDone,
    };

    private void OnLevelLoaded()
    {
        hasTimeFailed = false;
        IsSecondRoundOn = _run is { IsSecondRoundLevel: true, Missions.HasMissions: true };
        IsVisible = IsSecondRoundOn;
        if (!IsSecondRoundOn) return;
        // A panel still leaving after the last victory would go on pushing the corner aside and
        // hide it at the end.
        World.Tweens.Cancel(_leavingId);
        SetupMissions(_run!.Missions!);
        _panel.TimeLeft.Show(_run.Missions!.OneStarTime, _run.Missions.OneStarTime);
        _presenting = CoroutineRunner.StopAndRun(_presenting, Present(_run));
    }

    /// <summary>There is room for three. The run asks for the others all the same.</summary>
    private void SetupMissions(LevelMetaData.SecondRoundLevelMissions missions)
    {
        Array.Clear(missionTypes);
        int count = 0;
        // The order of the enum decides who gets a row. If a level asks for front, double and
        // triple flips and a wheelie, the first three fill the rows and the wheelie has none.
        for (Mission mission = Mission.FrontFlip; mission <= Mission.Wheelie && count < missionTypes.Length; mission++)
        {
            float goal = GetGoal(missions, mission);
            if (goal <= 0f) continue;
            missionTypes[count] = mission;
            _panel.Rows[count++].SetMission(mission, goal);
        }

        // Rows past the count may still hold a mission of an earlier level, so they are switched
        // off.
        for (int i = 0; i < missionTypes.Length; i++) _panel.Rows[i].IsActiveItself = i < count;
        Fit();
    }

    private void Fit()
    {
        float height = MissionsPanel.GetHeight(missionTypes.Count(static mission => mission != Mission.None));
        _corner.Place = Place.TopRight(46f, _top, GoalRow.Width, height);
        bool isUpright = _view.Rect.Size.Y > _view.Rect.Size.X;
        // The height grows by the same factor as the width, because the panel scales itself by its
        // width alone and would otherwise not fill the stage.
        _stage.Place = Place.Top(_top + 60f, StageWidth, height * StageWidth / GoalRow.Width, isUpright ? 0f : 370f);
    }

    /// <summary>Not before anybody can see it.</summary>
    private IEnumerator Present(LevelController run)
    {
        yield return null;
        while (!_panel.IsActive || ILevels.Current is { IsReady: false }) yield return null;
        // A ride already under way gets no presentation, and the skip below applies at once.
        // Otherwise the skip waits for the start and ends the endless hold.
        if (!run.IsGameRunning) _presentation.RunAnimation();
        while (!run.IsGameRunning) yield return null;
        _presentation.SkipAnimation();
    }

    /// <summary>
    /// Neither argument is used: each row reads its total from the run, which must have counted the
    /// flip before it raises the event. Rows whose total is unchanged return early.
    /// </summary>
    private void OnFlip(bool isBackflip, int degree)
    {
        if (!IsSecondRoundOn) return;
        for (int i = 0; i < missionTypes.Length; i++)
        {
            if (missionTypes[i] is not (Mission.None or Mission.Wheelie)) _panel.Rows[i].UpdateMission(GetDone(_run!, missionTypes[i]));
        }
    }

    /// <summary>A death isn't the end yet.</summary>
    private void OnGameFinished()
    {
        if (!IsSecondRoundOn || _run is not { IsGoalReached: true } run) return;
        foreach ((_, MissionUI row) in Shown) row.SetFinalState(run.GameResult == GameResult.Defeat);
        // After a defeat the rows stay in view with their last look.
        if (run.GameResult == GameResult.Victory) Leave();
    }

    /// <summary>The page of the victory needs the room.</summary>
    private void Leave()
    {
        // Cleared before the slide, so Height is 0 and frames and flips are ignored while the
        // panel is still on its way out.
        IsSecondRoundOn = false;
        // Each step sets the place from this fixed start; adding to the current place would pile
        // the steps up.
        Vector2 place = _corner.Rect.AnchoredPosition;
        _leavingId = World.Tweens.Run(0f, 2f * GoalRow.Width, AnimateUiTime, way => _corner.Rect.AnchoredPosition = place + new Vector2(way, 0f))
            .With(Easing.EaseInBack).OnComplete(() => IsVisible = false).Id;
    }

    /// <summary>
    /// A reset can fall into the wait of Present or the slide of Leave, so both are ended before
    /// the panel is hidden.
    /// </summary>
    private void OnDataReset()
    {
        CoroutineRunner.Stop(_presenting);
        World.Tweens.Cancel(_leavingId);
        IsSecondRoundOn = IsVisible = false;
    }
}
