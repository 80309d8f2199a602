/*
 * Offers two cards for the first reward of a step, one plain and one doubled for an advert. Open
 * queues it as a popup, and SetData fills the cards and gives each a handler that names the other.
 * Taking one raises the callback, lets the other card fall and then closes the popup. The layout
 * follows the shape of the screen whenever the size changes.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A choice: a reward as it is, or twice as much for an advert.</summary>
public sealed class DoubleRewardUI : BaseCustomContent
{
    private const float FallSeconds = 0.2f;
    private const float FallDepth = 500f;

    private static readonly TextStyle Amount = TextStyles.Big with { Alignment = TextAlignment.Centre, HasEvenFigures = true, Spacing = -0.04f, Wraps = false, ShadowDrop = 6f, Shadow = Palette.Shadow.WithAlpha(0.5f) };

    /// <summary>
    /// Both cards hide their own amount, because the larger labels of this class write it.
    /// </summary>
    private readonly RewardElement _normalReward = new(pictureShare: 0.66f) { ShowsAmount = false };
    private readonly RewardElement _adReward = new(isGift: true, pictureShare: 0.68f) { ShowsAmount = false };
    private readonly Label _normalRewardText = new("", Amount) { Place = Place.AlongBottom(116f, 26f) };
    private readonly Label _adRewardText = new("", Amount with { Size = 148f }) { Place = Place.AlongBottom(170f, 76f) };
    private readonly Shape _ad = new(Surfaces.Plate with { Corners = new Vector4(26f) }) { Place = Place.Bottom(-52f, 170f, 118f), IsTouchTarget = false };
    private readonly GenericButton _close;
    /// <summary>
    /// Raised in OnClaimed and nowhere else, so the close button leaves without it.
    /// </summary>
    private Action? _onCloseCallback;

    public DoubleRewardUI()
        : base("double reward")
    {
        Place = Place.Fill();
        _close = new GenericButton("", CloseFromContent) { Icon = "Cross", Size = ButtonSize.Square, Place = Place.TopRight(44f, 40f) };
        _ad.Children.Add(new IconImage("Ad", 82f) { Place = Place.Centre(82f, 82f), Colour = Colour.FromHex("#0F5A33") });
        _normalReward.Children.Add(_normalRewardText);
        _adReward.Children.Add([_adRewardText, _ad]);
        Children.Add([_normalReward, _adReward, _close]);
        SizeChanged += Arrange;
    }

    /// <param name="clickCallback">Called once one of them is taken.</param>
    /// <param name="index">The place of the step on its ladder.</param>
    public static void Open(RewardStepData stepData, Action? clickCallback, int index) => PopupController.Instance?.EnqueueRequest(
        CustomContentType.DoubleReward,
        onContentCreated: content => (content as DoubleRewardUI)?.SetData(stepData, clickCallback, index));

    /// <inheritdoc cref="Open"/>
    public void SetData(RewardStepData stepData, Action? clickCallback, int index)
    {
        // The step must hold at least one reward; further ones aren't shown in the two amounts.
        RewardData reward = stepData.Rewards[0];
        // Multiplied with the 1 or 2 of the card. With a value of 1.5, the amounts are asked for
        // at 1.5 and 3 times.
        float sponsors = reward.GetSponsorMultiplier();
        _normalRewardText.Text = Write(1f);
        _adRewardText.Text = Write(2f);
        // Other kinds of reward have no colour of their own and keep that of the text style.
        if (reward.storeItemType == RewardData.Type.Currency)
            _normalRewardText.Colour = _adRewardText.Colour = GameData.Instance?.UIColors.GetCurrencyTextColor(reward.currency) ?? Colour.White;
        _onCloseCallback = clickCallback;
        _normalReward.SetContent(index, stepData, 1f);
        _adReward.SetContent(index, stepData, 2f);
        // The handler gets the card that was not taken, since that is the one to fall.
        _normalReward.SetDoubleReward(showAd: false, () => OnClaimed(_adReward));
        _adReward.SetDoubleReward(showAd: true, () => OnClaimed(_normalReward));

        // Currency gets grouped digits and its icon; other rewards show the bare number.
        string Write(float times) => reward.storeItemType == RewardData.Type.Currency
            ? $"{reward.GetAmount(sponsors * times):N0} {Helpers.GetIconString(Helpers.GetIconName(reward.currency))}"
            : $"{reward.GetAmount(sponsors * times)}";
    }

    /// <summary>
    /// The selection waits until the popup has finished appearing, and starts on the advert card.
    /// </summary>
    public override void OnShowAnimationComplete() => World!.UI.Select(_adReward);

    /// <param name="other">What the player didn't take falls away.</param>
    private void OnClaimed(RewardElement other)
    {
        // The caller hears of the choice at once, before the fall; the popup closes after it.
        Callbacks.Raise(_onCloseCallback, this);
        // The start is kept because way counts from the beginning. Subtracting from the current
        // position would add up the steps, while this ends exactly 500 units lower.
        Vector2 ground = other.Rect.AnchoredPosition;
        World!.Tweens.Run(0f, 1f, FallSeconds, way =>
        {
            other.Alpha = 1f - way;
            other.Rect.AnchoredPosition = ground - new Vector2(0f, FallDepth * way);
        }).With(Easing.EaseInCubic).InRealTime().OnComplete(CloseFromContent);
    }

    private void Arrange()
    {
        // An upright screen stacks the cards with the plain one on top; a wide or square one puts
        // them side by side with the plain one at the left.
        bool isUpright = Rect.Size.Y > Rect.Size.X;
        _normalReward.Place = isUpright ? Place.Centre(520f, 480f, up: 430f) : Place.Centre(520f, 480f, right: -400f, up: -30f);
        _adReward.Place = isUpright ? Place.Centre(700f, 720f, up: -260f) : Place.Centre(700f, 720f, right: 320f, up: 10f);
    }
}
