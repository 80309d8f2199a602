using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A ladder of rewards along a track that climbs to the right, filled as far as the player's wins reach.</summary>
public sealed partial class RewardLadderOSVController : UIElement
{
    private const float StepWidth = 246f;
    private const float FillSeconds = 0.5f;

    private readonly ScrollList<RewardStepData> _osv = new(static () => new EventRewardLadderElement(), ScrollAxes.Horizontal, "ladder")
    {
        Place = Place.Fill(),
        CellSize = new Vector2(StepWidth, 0f),
        Padding = new Insets(50f, 0f, 50f, 0f),
    };

    private readonly LadderTrack _spawnedSlider;
    private readonly Action<float> _fill;
    private int? _filling;

    public RewardLadderOSVController()
        : base("ladder")
    {
        _spawnedSlider = new LadderTrack(_osv, StepWidth) { Place = Place.Fill() };
        _fill = wins => _spawnedSlider.Wins = wins;
        Children.Add([_spawnedSlider, _osv]);
    }

    public RewardLadderData? RewardData { get; private set; }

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
        else _osv.Show(steps, Math.Max(sliderData.lastWins - 1, 0));
        AnimateWinChange(sliderData);
    }

    public RewardStepData? GetData(int index) => RewardData?.GetRewards().ElementAtOrDefault(index);

    public void AnimateWinChange(WinData data)
    {
        _osv.ScrollTo(Math.Max(data.lastWins - 1, 0));
        World!.Tweens.Cancel(_filling);
        _fill(data.lastWins);
        _filling = World.Tweens.Run(data.lastWins, data.currentWins, FillSeconds, _fill).With(Easing.EaseOutCubic).InRealTime().Id;
    }
}
