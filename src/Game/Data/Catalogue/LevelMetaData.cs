using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>
/// Stands at the top of every level, over all that belongs to it: start, goal, checkpoints, props and route. What it says of the
/// level's name and times, the list of levels repeats for the menus.
/// </summary>
public sealed partial class LevelMetaData : Component, ISteady
{
    public int UniqueLevelID = -1;
    public bool IsBonusLevel;

    /// <summary>At most 20 characters.</summary>
    public string Name = "";

    public Theme Theme;
    public Weather Weather;
    public Difficulty Difficulty;

    /// <summary>In seconds.</summary>
    public int TargetTimeFor3Stars;

    /// <summary><see cref="TargetTimeFor2Stars"/> is set by hand.</summary>
    public bool CustomTargetTime;

    /// <summary>In seconds.</summary>
    public int TargetTimeFor2Stars;

    /// <summary>A run begins with a countdown, even when the player rides alone.</summary>
    public bool ShouldUseCoundown;

    /// <summary>The bike can't even rock during the countdown.</summary>
    public bool ShouldHoldAbsolutelyStillDuringCountdown;

    public SecondRoundLevelMissions Missions = new();

    /// <summary>Easiest first, as in the list of challenges.</summary>
    public List<LevelChallengeSet> LevelChallengeSets = [];

    /// <summary>The challenges that run when the level belongs to a pack.</summary>
    public ChallengeSet ChallengeSetIndex;

    /// <summary>For developers: the challenges run when the level is tried out.</summary>
    public bool TestChallenges;

    /// <summary>In seconds: what each star less gives an easy level.</summary>
    public int easyTimeAdd = 3;

    public int mediumTimeAdd = 5;
    public int hardTimeAdd = 10;
    public int extremeTimeAdd = 20;

    /// <summary>A level is there, and all in it.</summary>
    public static event Action<LevelMetaData>? NewMetaDataLoaded;

    public static event Action<LevelMetaData>? MetaDataDestroyed;

    public bool FuelChallengeSelected => HasChallenge(LevelChallengeType.FuelHunt);

    public bool FairyChallengeSelected => HasChallenge(LevelChallengeType.ChaseTheFairy);

    /// <summary>The rules of one of the level's challenges; none where there is no such challenge.</summary>
    public List<LevelChallenge>? GetChallenges(int index)
    {
        if (LevelChallengeSets.IsNotNullAndHasIndex(index)) return LevelChallengeSets[index].Challenges.ConvertAll(static challenge => challenge.Copy());
        D.LogError("Challenge not found", this);
        return null;
    }

    /// <summary>The rules that hold when the level belongs to a pack.</summary>
    public List<LevelChallenge>? EDITOR_ONLY_GetChallenges() => GetChallenges((int)ChallengeSetIndex);

    /// <summary>A time in seconds for so many stars, from that for three.</summary>
    public int GetTargetTime(int stars)
    {
        int step = Difficulty switch
        {
            Difficulty.Easy => easyTimeAdd,
            Difficulty.Medium => mediumTimeAdd,
            Difficulty.Hard => hardTimeAdd,
            Difficulty.Extreme => extremeTimeAdd,
            _ => 0,
        };
        return stars is >= 1 and <= 3 ? TargetTimeFor3Stars + (3 - stars) * step : 0;
    }

    /// <summary>Tells that the level is there, whether it was loaded or has begun anew.</summary>
    public void AnnounceLevel()
    {
        if (World.IsPlaying) Callbacks.Raise(NewMetaDataLoaded, this, this);
    }

    /// <summary>Tells that the level goes, or is about to begin anew.</summary>
    public void AnnounceEnd()
    {
        if (World.IsPlaying) Callbacks.Raise(MetaDataDestroyed, this, this);
    }

    protected override void OnWake() => AnnounceLevel();

    protected override void OnDestroyed() => AnnounceEnd();

    private bool HasChallenge(LevelChallengeType type) =>
        LevelChallengeSets.Exists(set => set.Challenges.Exists(challenge => challenge.Type == type));

    public enum ChallengeSet
    {
        Set1 = 0,
        Set2 = 1,
        Set3 = 2,
    }

    /// <summary>One challenge: rules that hold together.</summary>
    public sealed class LevelChallengeSet
    {
        /// <summary>For designers.</summary>
        public string Set = "";

        /// <summary>The numbers of its kinds, as "3_12".</summary>
        public string ID = "";

        public List<LevelChallenge> Challenges = [];
    }
}
