using System.Collections;
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Timing;
using Status = Korvalo.Game.Screens.InGame.Challenges.ChallengeElementInGameUI.StatusTextStatus;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>
/// Shows a row for each rule of the run's challenge. Kinds with something to count have a panel that stays and is shown when it is needed;
/// all others get a row for the run.
/// </summary>
public sealed class InGameUI_LevelChallengeManager : Component
{
    /// <summary>With more rows all of them are lower.</summary>
    private const int MostTallRows = 4;

    private readonly UIElement _column;
    private readonly Dictionary<LevelChallengeType, InGameUI_LevelChallenge> challengeUIs;
    private readonly List<ChallengeElementInGameUI> spawnedChallenges = [];
    private LevelController? _run;

    /// <param name="column">Takes the rows. It may be hidden while the challenge goes on.</param>
    public InGameUI_LevelChallengeManager(UIElement column)
    {
        InGameUI_LevelChallenge[] panels =
        [
            new InGameUI_TimeLimitChallenge(),
            new InGameUI_StuntRushChallenge(),
            new InGameUI_FuelHuntChallenge(),
            new InGameUI_LimitedLivesChallenge(),
            new InGameUI_WheelieChallenge(),
            new InGameUI_FlipChallenge(),
            new InGameUI_ChaseTheFairyChallenge(),
            new InGameUI_AirtimeChallenge(),
            new InGameUI_AlwaysGroundedChallenge(),
        ];
        challengeUIs = panels.ToDictionary(static panel => panel.Type);
        _column = column;
        foreach (InGameUI_LevelChallenge panel in panels)
        {
            UIElement holder = MakeHolder(panel.Type, panel.GetElement);
            holder.IsActiveItself = false;
            holder.Components.Add(panel);
            column.Children.Add(holder);
        }
    }

    /// <summary>Those that are shown, from top to bottom.</summary>
    public IEnumerable<ChallengeElementInGameUI> Rows =>
        challengeUIs.Values.Where(static panel => panel.Object.IsActiveItself).Select(static panel => panel.GetElement).Concat(spawnedChallenges);

    public bool HasRows { get; private set; }

    /// <summary>Called once, when there are interfaces for rides.</summary>
    public void InitEvents()
    {
        LevelChallengeController.ChallengeStarted += OnChallengeStarted;
        LevelChallengeController.ChallengeReseted += OnChallengesReseted;
        LevelChallengeController.ChallengeFailed += OnChallengeFailed;
        CoroutineRunner.Run(ListenToRun());
        InitializeExistingChallenges();
    }

    /// <summary>For challenges that began before there was anybody to show them.</summary>
    public void InitializeExistingChallenges()
    {
        if (!LevelChallengeController.HasActiveChallenges) return;
        OnChallengesReseted();
        foreach (LevelChallenge challenge in LevelChallengeController.GetActiveChallenges()) StartChallenge(challenge);
    }

    public void StartChallenge(LevelChallenge challenge)
    {
        if (challengeUIs.TryGetValue(challenge.Type, out InGameUI_LevelChallenge? panel)) panel.StartChallenge(challenge);
        else SpawnOtherChallenge(challenge.Type, challenge);
        HasRows = true;
        FitRows();
    }

    protected override void OnDestroyed()
    {
        LevelChallengeController.ChallengeStarted -= OnChallengeStarted;
        LevelChallengeController.ChallengeReseted -= OnChallengesReseted;
        LevelChallengeController.ChallengeFailed -= OnChallengeFailed;
        _run?.OnCheckpointActivated -= OnCheckpoint;
    }

    private static UIElement MakeHolder(LevelChallengeType type, ChallengeElementInGameUI row) =>
        new(type.ToString()) { BestSize = new Vector2(GoalRow.Width, GoalRow.Height), Children = { row } };

    private IEnumerator ListenToRun()
    {
        while (LevelController.Instance is null) yield return null;
        if (IsDestroyed) yield break;
        _run = LevelController.Instance;
        _run.OnCheckpointActivated += OnCheckpoint;
    }

    private void OnChallengeStarted(LevelChallenge challenge)
    {
        StartChallenge(challenge);
        AnimateIn();
    }

    private void SpawnOtherChallenge(LevelChallengeType type, LevelChallenge challenge)
    {
        var row = new ChallengeElementInGameUI();
        _column.Children.Add(MakeHolder(type, row));
        row.Init(0f, 1f, type, challenge is SpecificBikeChallenge { Bike: var bike } ? BikeDataManager.Instance?.GetBikeDataForBike(bike).BikeSprite : null);
        row.ShowOnlyIcon();
        spawnedChallenges.Add(row);
    }

    /// <summary>One row after another. Each start of a challenge begins anew.</summary>
    private void AnimateIn()
    {
        int index = 0;
        foreach (ChallengeElementInGameUI row in Rows) row.Appear(index++);
    }

    private void FitRows()
    {
        bool isTight = Rows.Count() > MostTallRows;
        foreach (ChallengeElementInGameUI row in Rows)
        {
            row.IsTight = isTight;
            ((UIElement)row.Parent!).BestSize = new Vector2(GoalRow.Width, isTight ? GoalRow.TightHeight : GoalRow.Height);
        }
    }

    private void OnChallengesReseted()
    {
        foreach (ChallengeElementInGameUI row in spawnedChallenges)
        {
            row.StopAppearing();
            row.Parent!.DestroyNow();
        }

        HasRows = false;
        spawnedChallenges.Clear();
        foreach (InGameUI_LevelChallenge panel in challengeUIs.Values) panel.ResetUI();
    }

    /// <summary>Tells which rules have cost the rider his life.</summary>
    private void OnChallengeFailed()
    {
        if (LevelController.Instance?.LatestDeathParameters is not { } death) return;
        foreach (ChallengeElementInGameUI row in Rows)
        {
            if (death.FailedChallenges.Contains(row.Type)) row.SetStatusText(Status.Failed);
        }
    }

    /// <summary>The rider gets another try. What was done stays done.</summary>
    private void OnCheckpoint()
    {
        foreach (ChallengeElementInGameUI row in Rows)
        {
            if (!row.IsSuccess) row.SetStatusText(Status.Inactive);
        }
    }
}
