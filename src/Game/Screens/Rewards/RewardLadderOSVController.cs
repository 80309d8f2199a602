using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A ladder of rewards that climbs to the right: along a track, which is filled as far as the player's wins reach, or on pillars.</summary>
public sealed class RewardLadderOSVController : UIElement
{
    private const float FillSeconds = 0.5f;
    private const float TrackClimb = 0.12f;

    /// <summary>Before the first step and after the last one.</summary>
    private const float SideRoom = 50f;

    /// <summary>Seen before the one that the player should look at.</summary>
    private const int StepsBefore = 3;

    private readonly ScrollList<RewardStepData> _osv;
    private readonly LadderTrack _spawnedSlider;
    private readonly Action<float> _fill;
    private int? _filling;

    /// <param name="hasPillars">Its steps are pillars.</param>
    /// <param name="look">Of those pillars.</param>
    public RewardLadderOSVController(bool hasPillars = false, LadderLook? look = null)
        : base("ladder")
    {
        look ??= LadderLook.Land;
        float stepWidth = hasPillars ? look.Width + look.Gap : EventRewardLadderElement.Width;
        _osv = new ScrollList<RewardStepData>(hasPillars ? () => new RewardLadderElement(look) : static () => new EventRewardLadderElement(), ScrollAxes.Horizontal, "ladder")
        {
            Place = Place.Fill(),
            CellSize = new Vector2(stepWidth, 0f),
            Padding = new Insets(SideRoom, 0f, SideRoom, 0f),
            Ready = SelectFirstToTake,
        };
        _spawnedSlider = new LadderTrack(_osv, stepWidth, hasPillars ? look.Rise / stepWidth : TrackClimb) { Place = Place.Fill(), IsVisible = !hasPillars };
        _fill = wins => _spawnedSlider.Wins = wins;
        Children.Add([_spawnedSlider, _osv]);
    }

    public RewardLadderData? RewardData { get; private set; }

    /// <summary>Stands on the player's step, and goes with it.</summary>
    public UIElement Marker
    {
        init
        {
            value.Place = Place.Centre(value.BestSize.X, value.BestSize.Y) with { Pivot = Spot.Bottom };
            _spawnedSlider.Marker = value;
            Children.Add(value);
        }
    }

    /// <summary>Steps fade away within so many units of its right end, where something else stands before them.</summary>
    public float FadeWidth
    {
        init
        {
            _spawnedSlider.FadeWidth = value;
            _osv.Padding = new Insets(SideRoom, 0f, SideRoom + value, 0f);
        }
    }

    /// <param name="sliderData">The track fills from the one to the other.</param>
    /// <param name="includeGrandPrize">False leaves out the last step, which has a place of its own.</param>
    /// <param name="forceNewOsv">Makes all steps anew, because it is another ladder.</param>
    public void SetData(RewardLadderData data, WinData sliderData, bool includeGrandPrize, bool forceNewOsv)
    {
        List<RewardStepData> steps = data.GetRewards();
        if (!includeGrandPrize && steps.Count > 0) steps.RemoveAt(steps.Count - 1);
        bool isSame = RewardData == data && _osv.IsReady && steps.Count == _osv.Entries.Count;
        RewardData = data;
        if (isSame && !forceNewOsv) _osv.Refresh();
        else _osv.Show(steps);
        AnimateWinChange(sliderData);
    }

    public RewardStepData? GetData(int index) => RewardData?.GetRewards().ElementAtOrDefault(index);

    public void AnimateWinChange(WinData data)
    {
        int step = FindFirstToTake() is var first and >= 0 ? first : Math.Max(data.currentWins - 1, 0);
        if (_osv.IsReady) _osv.ScrollTo(step);
        else _osv.JumpTo(Math.Max(step - StepsBefore, 0));
        World!.Tweens.Cancel(_filling);
        _fill(data.lastWins);
        _filling = World.Tweens.Run(data.lastWins, data.currentWins, FillSeconds, _fill).With(Easing.EaseOutCubic).InRealTime().Id;
    }

    /// <summary>The place of the lowest step that still has something for the player; -1 for none.</summary>
    private int FindFirstToTake()
    {
        for (int i = 0; i < _osv.Entries.Count; i++)
        {
            if (_osv.Entries[i].GetRewardStatus(i) == RewardStepData.ElementStatus.Unclaimed) return i;
        }

        return -1;
    }

    /// <summary>Who uses keys has something to take under his thumb.</summary>
    private void SelectFirstToTake()
    {
        if (_osv.GetRow(FindFirstToTake()) is LadderStep step) PopupController.SelectOnScreen(step.Reward);
    }

    /// <summary>Wins before and after what the player is to see.</summary>
    public readonly record struct WinData(int currentWins, int lastWins);
}
