using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>All steps of a season as pillars that climb to the right, with the player on his own, and the names of the divisions above.</summary>
internal sealed class LeagueLadder : UIElement
{
    /// <summary>Degrees: a little more than the ladder, since the eye looks down on the wheels.</summary>
    private const float RiderSlope = 18f;

    /// <summary>The last division that has a name on the ladder.</summary>
    private const string HighestNamed = "Legend";

    /// <summary>A new division greets the player with a wave along its first steps.</summary>
    private const int WaveSteps = 9;

    private const float WaveSeconds = 0.04f;

    /// <summary>Left over when the ladder is scrolled to its end.</summary>
    private const float LastSteps = 5f;

    /// <summary>From the top of a division's first step to its name.</summary>
    private static readonly Vector2 BannerPlace = new(-6f, 163f);

    private const float AsideOfRider = 90f;
    private const float AboveNextReward = 70f;
    private const float AboveRider = 138f;

    /// <summary>From the middle of a step's top to the middle of the rider.</summary>
    private static readonly Vector2 RiderPlace = new(70f, 156f);

    private static readonly float StepWidth = LadderLook.Land.Width + LadderLook.Land.Gap;

    private readonly ScrollList<RewardStepData> osv;
    private readonly LadderTrack _track;
    private readonly LadderRider _rider = new(RiderSlope) { Place = Place.Centre(0f, 0f), IsTouchable = false };
    private readonly UIElement _banners = new("divisions") { Place = Place.Fill(), IsTouchable = false };
    private readonly List<LeagueDivisionUI> spawnedDivisions = [];
    private readonly List<int> _firstSteps = [];

    public LeagueLadder()
        : base("ladder")
    {
        osv = new ScrollList<RewardStepData>(static () => new LeagueStepElement(), ScrollAxes.Horizontal, "steps")
        {
            Place = Place.Fill(),
            CellSize = new Vector2(StepWidth, 0f),
            Ready = () => Ready?.Invoke(),
        };
        _track = new LadderTrack(osv, StepWidth, LadderLook.Land.Rise / StepWidth) { Place = Place.Fill(), IsVisible = false };
        Children.Add([_track, osv, _banners, _rider]);
        Components.Add(new Follower { Ladder = this });
        SizeChanged += LeaveRoom;
    }

    /// <summary>Called once the steps are there.</summary>
    public Action? Ready { get; set; }

    public bool IsReady => osv.IsReady;

    /// <summary>To the left of the player's own. Before the first one there is as much room, or he would stand behind the tabs.</summary>
    public int StepsBehind
    {
        get;
        set
        {
            field = value;
            LeaveRoom();
        }
    }

    public void Show(LeagueData league, int first)
    {
        foreach (LeagueDivisionUI banner in spawnedDivisions) banner.Destroy();
        spawnedDivisions.Clear();
        _firstSteps.Clear();
        int step = 0;
        foreach (LeagueDivision division in league.leagueDivisions)
        {
            var banner = new LeagueDivisionUI(division) { Place = Place.Centre(null, 84f), IsActiveItself = false };
            spawnedDivisions.Add(banner);
            _firstSteps.Add(step);
            _banners.Children.Add(banner);
            step += division.leagueSteps.Count;
            if (division.Name == HighestNamed) break;
        }

        osv.Show([.. league.leagueDivisions.SelectMany(static division => division.leagueSteps)], first);
    }

    /// <summary>Shows a step at the left edge, or as many places from it.</summary>
    public void JumpTo(int step, int places) => osv.JumpTo(step, places);

    public void Refresh() => osv.Refresh();

    public void Play(int step, TweenAnimator.Type type) => (osv.GetRow(step) as LeagueStepElement)?.SetAnimation(type);

    public void StandOn(int step) => _rider.StandOn(step);

    public void RideTo(int step) => _rider.RideTo(step);

    /// <summary>Shows which divisions the player has reached.</summary>
    public void ShowDivisions(int reached)
    {
        for (int i = 0; i < spawnedDivisions.Count; i++) spawnedDivisions[i].SetIsReached(i <= reached);
    }

    /// <summary>The division of the player is a new one. Those beyond the last name have nothing to show.</summary>
    public void AnimateNewDivisionReached(int division)
    {
        if (division >= spawnedDivisions.Count) return;
        spawnedDivisions[division].AnimateColorChange();
        for (int i = 0; i < WaveSteps; i++)
        {
            int step = _firstSteps[division] + i;
            World!.Tweens.Call(LeagueDivisionUI.RevealDelay + i * WaveSeconds, () => Play(step, TweenAnimator.Type.Win)).InRealTime();
        }
    }

    /// <summary>Whoever stands on the first step or the last one is seen in the same place.</summary>
    private void LeaveRoom() => osv.Padding = new Insets(StepsBehind * StepWidth, 0f, MathF.Max(0f, Rect.Size.X - LastSteps * StepWidth), 0f);

    private void PlaceThings()
    {
        _rider.IsActiveItself = osv.IsReady;
        if (!osv.IsReady) return;
        _rider.Rect.AnchoredPosition = _track.Find(_rider.Step) + RiderPlace + new Vector2(0f, _rider.Height);
        float edge = Rect.Size.X * 0.5f + StepWidth * 2f;
        for (int i = 0; i < spawnedDivisions.Count; i++)
        {
            Vector2 place = _track.Find(_firstSteps[i]) + BannerPlace + MakeWay(_firstSteps[i] - _rider.Step);
            spawnedDivisions[i].IsActiveItself = MathF.Abs(place.X) < edge;
            spawnedDivisions[i].Rect.AnchoredPosition = place;
        }
    }

    /// <summary>A name stands above the rider who is below it, and aside of one who comes, where it leaves the next reward free.</summary>
    /// <param name="ahead">Steps from the rider to it.</param>
    private static Vector2 MakeWay(float ahead) =>
        AboveRider * MathF.Max(0f, 1f - MathF.Abs(ahead)) * Vector2.UnitY + new Vector2(AsideOfRider, AboveNextReward) * MathF.Max(0f, 1f - MathF.Abs(ahead - 1f));

    private sealed class Follower : Component
    {
        public required LeagueLadder Ladder { get; init; }

        protected override void OnLateFrame() => Ladder.PlaceThings();
    }
}
