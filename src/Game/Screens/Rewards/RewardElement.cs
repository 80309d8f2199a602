/*
 * Draws the reward of one step as a tile and lets the player take it. SetContent hands over the
 * step and must come first; SetDoubleReward may follow and turns the tile into one side of a
 * choice. UpdateElement reads the status from the step, draws everything by it and has Animate
 * start the matching loops. A press goes through OnClick, which claims, shows an advert or opens
 * DoubleRewardUI; ClaimReward then tells the step and draws the tile again.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Shell.Sound;
using static Korvalo.Game.Data.Rewards.RewardStepData;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>What a step of a ladder gives: still locked, to be taken with a press, or taken.</summary>
public sealed class RewardElement : Control
{
    private const float PulseSeconds = 1.6f;
    /// <summary>
    /// Share by which the tile grows at the height of a pulse.
    /// </summary>
    private const float Pulse = 0.03f;
    private const float SelectedSize = 1.17f;
    private const int MinutesPerHour = 60;
    private const float GleamSeconds = 0.5f;
    /// <summary>
    /// Length of one whole loop. The sweep takes its first half second, and the remaining 1.5 are
    /// rest.
    /// </summary>
    private const float GleamEvery = 2f;

    private static readonly TextStyle Amount = TextStyles.Title with
    {
        Size = 44f, Weight = 900, Spacing = -0.04f, HasEvenFigures = true, Alignment = TextAlignment.Centre, ShadowDrop = 4f, Shadow = Palette.Shadow.WithAlpha(0.5f),
    };

    private static readonly ShapeStyle Veil = Surfaces.Plain(Palette.Ink9.WithAlpha(0.5f), VisualItemUI.Corner) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle Gleam = Surfaces.Plain(Colour.White, 0f) with { Lean = Surfaces.Lean };

    /// <summary>
    /// Pulse and selection scale this and not the control itself, whose own scale belongs to its
    /// owner: RewardLadderElement sets it to fit the card on a pillar.
    /// </summary>
    private readonly UIElement _scaleParent = new("tile") { Place = Place.Fill() };
    private readonly VisualItemUI _item;
    private readonly Shape _veil = new(Veil) { Place = Place.Fill(), IsTouchTarget = false };
    private readonly Shape _gleamRect = new(Gleam) { IsTouchTarget = false };
    private readonly Label _amount;
    private readonly IconImage _locked = new("Lock", 46f) { Place = Place.BottomRight(6f, 10f, 46f, 46f), Colour = Palette.Cream };
    private readonly IconImage _shield = new("Shield", 120f) { Place = Place.Centre(120f, 120f, up: 18f), Colour = Palette.Green };
    private readonly Shape _checkMarkFull = new(Surfaces.Plate with { Corners = new Vector4(24f) }) { Place = Place.Centre(96f, 88f), IsTouchTarget = false };
    private readonly Action<float> _pulse;
    private readonly Action<float> _gleam;
    private ParticleImage? _rewardParticles;
    /// <summary>
    /// Null until SetContent. Drawing, pressing and animating do nothing before that.
    /// </summary>
    private RewardStepData? _elementData;
    private Action? _onClaimedCallback;
    private float _rewardMultiplier = 1f;
    private int _index = -1;
    private bool _isSelected;
    private bool _showAdOnClaim;
    /// <summary>
    /// Set on both sides of a choice, so that a press there does not open the same choice again.
    /// </summary>
    private bool _forceClaim;
    private int? _scaleId;
    private int? _gleamId;

    /// <param name="isGift">Green, whatever it is.</param>
    /// <param name="pictureShare">How high its picture is, as a share of the tile.</param>
    /// <param name="amountSize">Units that the amount is high.</param>
    public RewardElement(bool isGift = false, float pictureShare = 0.82f, float amountSize = 44f)
        : base("reward")
    {
        _amount = new Label("", Amount with { Size = amountSize }) { Place = Place.AlongBottom(amountSize * 1.3f, 8f, 0f, 24f) };
        _item = new VisualItemUI { IsGift = isGift, PictureShare = pictureShare };
        _checkMarkFull.Children.Add(new IconImage("Check", 60f) { Place = Place.Centre(60f, 60f), Colour = Palette.Go });
        _scaleParent.Children.Add([_item, _shield, _veil, _gleamRect, _amount, _locked, _checkMarkFull]);
        Children.Add(_scaleParent);
        (FocusCorners, FocusLean) = (new Vector4(VisualItemUI.Corner), Surfaces.Lean);
        // The sine goes from 0 to 1 and back to 0 while way runs from 0 to 1, so the loop repeats
        // without a jump. A selected tile swings between 1.17 and about 1.205.
        _pulse = way => SetSize((_isSelected ? SelectedSize : 1f) * (1f + Pulse * MathF.Sin(MathF.PI * way)));
        _gleam = SweepGleam;
    }

    /// <summary>False where others say how much it is.</summary>
    public bool ShowsAmount { get; init; } = true;

    /// <summary>On a pillar it is small, and says only what there is.</summary>
    public bool IsOnPillar { get; init; }

    /// <summary>How it was drawn last.</summary>
    public ElementStatus Status { get; private set; }

    /// <summary>
    /// Leaves what SetDoubleReward has set as it is, but decides the selection anew; calling it
    /// after SetDoubleReward could therefore bring the selected size back.
    /// </summary>
    public void SetContent(int index, RewardStepData data, float multiplier)
    {
        (_index, _elementData, _rewardMultiplier, _isSelected) = (index, data, multiplier, data.IsSelected(index));
        UpdateElement();
    }

    /// <summary>Makes it one of two choices: once as it is, or more of it for an advert.</summary>
    public void SetDoubleReward(bool showAd, Action? additionalCallback)
    {
        (_forceClaim, _showAdOnClaim, _onClaimedCallback, _isSelected) = (true, showAd, additionalCallback, false);
        UpdateElement();
    }

    /// <summary>Takes the reward, if there is one to take. While there is an advert for that, it asks first whether the player wants twice as much.</summary>
    public void OnClick()
    {
        // Asks the step again instead of trusting Status, which is only as recent as the last
        // drawing.
        if (_elementData is not { } step || step.GetRewardStatus(_index) != ElementStatus.Unclaimed) return;
        // The side with the advert never claims directly: without an advert it only says so,
        // otherwise ClaimReward is handed to the advert. The plain side, or a step that offers no
        // doubling, claims at once. Only what remains opens the choice, which receives
        // UpdateElement to refresh this tile.
        if (_showAdOnClaim && !AdManager.IsAdAvailable(step.GetDoubleAdType())) ConfirmableTemplateProvider.NoAdAvailable();
        else if (_showAdOnClaim) AdManager.TryToShowRewarded(step.GetDoubleAdType(), ClaimReward, onClosed: null);
        else if (_forceClaim || !step.ShouldOpenDoubleReward()) ClaimReward();
        else DoubleRewardUI.Open(step, UpdateElement, _index);
    }

    public void UpdateElement()
    {
        // A step may have several rewards, but shield and amount follow the first, so an empty
        // list is left undrawn.
        if (_elementData is not { } step || step.Rewards.Length == 0) return;
        Status = step.GetRewardStatus(_index);
        // An item brings its own picture and rarity. For the rest the step provides them, except
        // that both sides of a choice are drawn in the default rarity.
        if (step.GetItem() is { } item) _item.SetImageAccordingToRarity(item);
        else _item.SetPicture(FindPicture(step), _forceClaim ? ItemRarity.Default : step.GetRewardRarity());
        // The side with the advert is marked like a selected tile but keeps the normal size, as
        // that follows _isSelected alone.
        _item.SetIsSelected(_isSelected || _showAdOnClaim);
        RewardData first = step.Rewards[0];
        bool isClaimed = Status == ElementStatus.Claimed;
        _shield.IsActiveItself = first.storeItemType == RewardData.Type.LeagueShield;
        // A shield's amount is in minutes, so 120 reads 2h. Types without a figure show nothing,
        // nor does a reward already taken from a pillar.
        _amount.Text = !ShowsAmount || (IsOnPillar && isClaimed) ? "" : first.storeItemType switch
        {
            RewardData.Type.Currency => $"{first.GetWonAmount():N0}",
            RewardData.Type.LeagueShield => $"{first.amount / MinutesPerHour}h",
            _ => "",
        };
        // On a pillar only what is taken is darkened, elsewhere what is locked as well. A step
        // whose frame status is Half stays clear in both cases.
        _veil.IsActiveItself = (IsOnPillar ? isClaimed : Status != ElementStatus.Unclaimed) && step.GetFrameStatus(_index) != FrameStatus.Half;
        _locked.IsActiveItself = Status == ElementStatus.Locked && !IsOnPillar;
        _checkMarkFull.IsActiveItself = isClaimed;
        Animate();
    }

    /// <summary>Twice as much is a larger heap.</summary>
    private Texture? FindPicture(RewardStepData step) => step.Rewards[0] is { storeItemType: RewardData.Type.Currency } money && _rewardMultiplier != 1f
        ? GameData.Instance?.CurrencySprites.GetCurrencySprite((int)(money.amount * _rewardMultiplier), money.currency)
        : step.GetRewardSprite();

    /// <summary>
    /// OnDisabled ended the loops, so they are started again here from the last Status.
    /// </summary>
    protected override void OnEnabled()
    {
        if (_elementData is not null) Animate();
    }

    /// <summary>
    /// The loops repeat without end and would go on for a hidden tile.
    /// </summary>
    protected override void OnDisabled() => Stop();

    protected override void OnClicked() => OnClick();

    /// <summary>The player may have left the ladder while an advert was showing, and gets it all the same.</summary>
    private void ClaimReward()
    {
        // Comes before the check for destruction, so the reward is booked even if the tile is
        // gone; only the show that follows is left out.
        _elementData!.OnRewardClaimed(_index, _rewardMultiplier);
        if (IsDestroyed) return;
        if (_rewardParticles is null) _scaleParent.Children.Add(_rewardParticles = new ParticleImage(World!.Assets.Load<Template>("effects/glitter.json")) { Place = Place.Centre(0f, 0f) });
        _rewardParticles.Play();
        // In real time, so a paused or slowed game does not prolong the glitter.
        World!.Tweens.Call(1f, () => _rewardParticles.Stop()).InRealTime();
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        UpdateElement();
        // Raised last, when the tile already shows the reward as taken.
        Callbacks.Raise(_onClaimedCallback, this);
    }

    private void Animate()
    {
        // Old loops end first, or each redraw would add another pair. An inactive tile gets none
        // until OnEnabled. What can be taken gleams and pulses; what is merely selected only
        // pulses.
        Stop();
        if (!IsActive) return;
        if (Status == ElementStatus.Unclaimed) _gleamId = World!.Tweens.Run(0f, GleamEvery, GleamEvery, _gleam).Loop(-1).InRealTime().Id;
        if (Status == ElementStatus.Unclaimed || _isSelected) _scaleId = World!.Tweens.Run(0f, 1f, PulseSeconds, _pulse).Loop(-1).InRealTime().Id;
    }

    private void Stop()
    {
        World?.Tweens.Cancel(_scaleId);
        World?.Tweens.Cancel(_gleamId);
        // A cancelled loop leaves the tile as it was at that moment, so gleam and size are put
        // back by hand.
        _gleamRect.Alpha = 0f;
        SetSize(_isSelected ? SelectedSize : 1f);
    }

    /// <summary>From its left side to the right one, and then it rests.</summary>
    private void SweepGleam(float time)
    {
        // After 0.25 seconds way is 0.5: the gleam is at its brightest, alpha 0.5, and covers 0.39
        // to 0.61 of the width. From 0.5 seconds on way stays 1 and the gleam is invisible until
        // the loop restarts.
        float way = MathF.Min(1f, time / GleamSeconds);
        _gleamRect.Alpha = 0.5f * MathF.Sin(MathF.PI * way);
        _gleamRect.Place = new Place { AnchorMin = new Vector2(0.78f * way, 0f), AnchorMax = new Vector2(0.78f * way + 0.22f, 1f), Pivot = Spot.Centre };
    }

    private void SetSize(float size) => _scaleParent.Rect.LocalScale = new Vector3(size, size, 1f);
}
