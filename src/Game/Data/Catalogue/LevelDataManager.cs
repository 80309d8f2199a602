using System.Collections;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;
using static Korvalo.Game.Data.Catalogue.LevelDataBaker;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>All levels, how far the player has come in them, and what they pay. There from the start of the game to its end.</summary>
public sealed partial class LevelDataManager : LoadedManager<LevelDataManager>
{
    /// <summary>What the id of a level in the second round has above that in the first.</summary>
    public const int SecondRoundLevelIndexOffset = 1000000;

    /// <summary>The challenges of all levels.</summary>
    public LevelChallengeData LevelChallengeData = new();

    private LevelDataBuildResult _catalogue = new();

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance == this) LocalDataManager.Replaced += ForceLoadLevelData;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        LocalDataManager.Replaced -= ForceLoadLevelData;
    }

    protected override void LoadNow()
    {
        BuildNow();
        FinishLoading();
    }

    private static string? ReadList()
    {
        try
        {
            return ReadText("Levels") ?? throw new FileNotFoundException("There is no list of levels.");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            D.LogError("JSON load failed: " + exception.Message);
            return null;
        }
    }

    protected override IEnumerator Load()
    {
        try
        {
            CheckSecondRoundAccess();
            string? json = ReadList();
            Task<LevelDataBuildResult> building = Task.Run(() => LevelDataBuildResult.Build(json).LookForFiles(World.Assets));
            while (!building.IsCompleted) yield return null;
            TakeCatalogue(building.GetAwaiter().GetResult);
            FinishLoading();
        }
        finally
        {
            // The start of the game waits for this, whatever has failed.
            IsLoaded = true;
        }
    }

    /// <summary>Makes the catalogue anew within this call.</summary>
    private void BuildNow()
    {
        CheckSecondRoundAccess();
        TakeCatalogue(() => LevelDataBuildResult.Build(GetLevelDataFromJson(), GetLevelDataFromJson()).LookForFiles(World.Assets));
    }

    /// <summary>A damaged list leaves the levels as they were before: at the start there are none.</summary>
    private void TakeCatalogue(Func<LevelDataBuildResult> getResult)
    {
        try
        {
            _catalogue = getResult();
        }
        catch (Exception exception)
        {
            D.LogError("Build failed: " + exception.GetBaseException().Message);
        }

        _replayExistsIds = TrackDataManager.GetExistingReplayFileIdSet();
        OpenSecondRoundWhenFarEnough();
    }

    private void FinishLoading()
    {
        if (Levels.Length == 0) PlayerNotices.Add("The game's levels can't be read; your progress is safe, and installing the game anew brings them back.");
        LevelPackManager.Init();
        GetHighestOpenOrderNumber();
        GetLevelRewardFromLocalData();
        IsLoaded = true;
    }
}
