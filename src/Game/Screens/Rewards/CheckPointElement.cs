/*
 * Marks one step of a reward ladder with a flag and a label. SetContent asks the step data, by
 * index, whether the marker is shown, whether it is reached and whether its text appears.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>The flag of a step below which nobody falls. It is faded until it is reached.</summary>
public sealed class CheckPointElement : UIElement
{
    private const float FadedAlpha = 0.5f;

    private readonly IconImage _flag = new("Checkpoint", 74f) { Colour = Palette.Flame };
    private readonly Label _checkpointText = new("Checkpoint", TextStyles.Note with { Weight = 800, Wraps = false, ShadowDrop = 2f, Shadow = Palette.Ink9.WithAlpha(0.6f) });

    public CheckPointElement()
        : base("checkpoint")
    {
        Layout = new RowLayout(6f) { Alignment = Spot.Left };
        Children.Add([_flag, _checkpointText]);
    }

    public void SetContent(int index, RewardStepData data)
    {
        IsActiveItself = data.EnableCheckpointMarker(index);
        // The alpha is set on the whole element, so flag and text fade together, to half until the
        // checkpoint is active.
        Alpha = data.GetIsCheckpointActive(index) ? 1f : FadedAlpha;
        _checkpointText.IsActiveItself = data.GetIsCheckpointTextEnabled(index);
    }
}
