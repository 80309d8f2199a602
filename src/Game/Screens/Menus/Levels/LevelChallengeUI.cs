/*
 * Shows one challenge of a level as a row, and passes on presses and claims. SetData has to come
 * first, since Appear, presses and claims all read _data. A press only reports the index;
 * LevelInfoUI decides which challenge is picked and tells each row through SetHighlight. The end
 * of the row holds the reward, the claim button or the check, settled by SetData together with
 * RefreshClaimButton, which runs again after a claim.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>One of a level's challenges: the rules that make it up, what it pays, and what has to be done before it opens.</summary>
public sealed class LevelChallengeUI : Control
{
    public const float Height = 100f;

    /// <summary>
    /// There are three rank icons, so a fourth challenge (index 3) shows Rank3 again.
    /// </summary>
    private const int TierCount = 3;
    private const float PlaceSize = 66f;
    private const float TierSize = 62f;
    private const float ClickSeconds = 0.16f;
    private const float ClickedSize = 0.96f;
    private const float AppearSeconds = 0.22f;

    /// <summary>Seconds between the appearances of two of them.</summary>
    private const float SecondsApart = 0.05f;

    /// <summary>
    /// Indexed by the challenge that is locked: index 0 needs the track finished, index 2 needs
    /// challenge 2. Higher indices than the last use the last text.
    /// </summary>
    private static readonly string[] Requirements = ["Finish track", "Complete challenge 1", "Complete challenge 2", "Complete challenge 3"];

    private static readonly Colour GoldOnCream = Colour.FromHex("#8A4B00");
    private static readonly ShapeStyle Ground = Surfaces.Rise with { Corners = new Vector4(22f), Lean = Surfaces.Lean };
    private static readonly ShapeStyle HoveredGround = Ground with { Fill = Colour.White.WithAlpha(0.14f) };
    private static readonly ShapeStyle ChosenGround = Surfaces.Plate with { Corners = new Vector4(22f) };
    private static readonly TextStyle Reward = new() { Size = 36f, Weight = 900, LineHeight = 1.1f, Spacing = -0.02f, Wraps = false };
    private static readonly TextStyle Requirement = new() { Size = 30f, Weight = 700, LineHeight = 1.1f, Spacing = -0.02f, Wraps = false };
    private static readonly ButtonSize ClaimSize = ButtonSize.Small with { Height = 72f, Tread = 7f, PaddingLeft = 28f, PaddingRight = 28f };

    private readonly IconImage _tier = new((Icon?)null, TierSize);
    private readonly ChallengeIcons _icons = new(PlaceSize);
    private readonly Label _requirement = new("", Requirement) { Colour = Palette.Mist };
    private readonly Label _reward = new("", Reward);
    private readonly IconImage _done = new("Check", 50f) { Colour = Palette.Green };
    private readonly GenericButton _claimButton = new("Claim") { Type = GenericButtonType.Highlight, Size = ClaimSize };
    private readonly Action<float> _rise;
    private readonly Action<float> _appear;
    private LevelInfoUI.ChallengeData _data;
    private Colour _rewardColour;
    private int? _tweenId;
    private bool _isLocked;
    private bool _isChosen;

    public LevelChallengeUI()
        : base("challenge")
    {
        BestSize = new Vector2(0f, Height);
        FocusCorners = Ground.Corners;
        FocusLean = Surfaces.Lean;
        Layout = new RowLayout(12f) { Padding = new Insets(16f, 0f, 22f, 0f) };
        Children.Add([_tier, _icons, _requirement, new UIElement("room") { Flexible = Vector2.UnitX }, _reward, _done, _claimButton]);
        _claimButton.OnClick = OnClaimClicked;
        _rise = size => Rect.LocalScale = new Vector3(size, size, 1f);
        // Fades in while growing from 0.9 to full size.
        _appear = way =>
        {
            Alpha = way;
            _rise(0.9f + 0.1f * way);
        };
    }

    /// <summary>
    /// A locked row cannot be selected.
    /// </summary>
    protected override bool IsSelectable => !_isLocked && base.IsSelectable;

    public void SetData(LevelInfoUI.ChallengeData data)
    {
        _data = data;
        LevelData level = data.Data;
        bool isCompleted = level.IsChallengeCompleted(data.Index);

        // What has once been won stays open when the challenges of a level change places.
        _isLocked = !isCompleted && level.IsChallengeLocked(data.Index);
        _tier.Icon = _isLocked ? Icons.Get("Lock") : Icons.Get($"Rank{Math.Min(data.Index + 1, TierCount)}");
        _tier.Colour = _isLocked ? Palette.Mist : Colour.White;
        _tier.IsGrey = !isCompleted;
        _requirement.IsActiveItself = _isLocked;
        _requirement.Text = Requirements[Math.Min(data.Index, Requirements.Length - 1)];
        // RefreshClaimButton reads this flag to decide on the check, so it must be set before that
        // call.
        _reward.IsActiveItself = !_isLocked && !isCompleted;
        _reward.Text = level.GetChallengeRewardText(data.Index);
        _rewardColour = GameData.Instance?.UIColors.GetCurrencyTextColor(level.GetChallengeRewardCurrency(data.Index)) ?? Palette.Sun;
        // A locked challenge passes -1 in place of its index.
        _icons.Show(level, _isLocked ? -1 : data.Index);
        // Comes after the icons and _rewardColour are set, as it colours both. Being false, it
        // starts no animation.
        SetHighlight(false);
        RefreshClaimButton();
    }

    /// <summary>Shows that it is the one to be ridden, or no longer.</summary>
    public void SetHighlight(bool isChosen)
    {
        // Only a change to chosen is animated, so telling a chosen row again does not restart it.
        if (isChosen && !_isChosen)
        {
            // It may still have been about to appear.
            Alpha = 1f;
            Animate(_rise, ClickedSize, 1f, ClickSeconds).With(Easing.EaseOutBack);
        }

        _isChosen = isChosen;
        _reward.Colour = isChosen ? GoldOnCream : _rewardColour;
        foreach (ChallengeIconUI place in _icons.Children.OfType<ChallengeIconUI>()) place.IsOnCream = isChosen;
    }

    /// <summary>The first comes first.</summary>
    public void Appear()
    {
        if (!IsActive) return;
        // Hides the row during its wait. The row at index 3 starts after 0.15 s and is complete at
        // 0.37 s.
        _appear(0f);
        Animate(_appear, 0f, 1f, AppearSeconds).After(SecondsApart * _data.Index).With(Easing.EaseOutCubic);
    }

    /// <summary>Does what a press on it does.</summary>
    public void InvokeClick() => Press();

    public void OnClaimClicked()
    {
        var reward = new ChallengeRewardStepData(_data.Data, _data.Index);
        if (reward.ShouldOpenDoubleReward())
        {
            // That screen takes over the claim and gets RefreshClaimButton as its callback. Going
            // on from here would claim the reward a second time.
            DoubleRewardUI.Open(reward, RefreshClaimButton, ChallengeRewardStepData.STEP_INDEX);
            return;
        }

        reward.OnRewardClaimed(ChallengeRewardStepData.STEP_INDEX, multiplier: 1f);
        RefreshClaimButton();
    }

    public void RefreshClaimButton()
    {
        bool isWaiting = !_isLocked && _data.Data.HasChallengeRewardToClaim(_data.Index);
        _claimButton.IsActiveItself = isWaiting;
        // The check is for what is completed with nothing left to claim: an open but uncompleted
        // challenge still shows its reward, which rules the check out.
        _done.IsActiveItself = !isWaiting && !_isLocked && !_reward.IsActiveItself;
    }

    protected override void OnClicked()
    {
        if (!_isLocked) _data.OnClicked(_data.Index);
    }

    protected override void Paint(Painter painter)
    {
        // Chosen wins over hovered, and a locked row does not light up.
        painter.Shape(Rect.Area, _isChosen ? ChosenGround : IsHovered && !_isLocked ? HoveredGround : Ground);
        base.Paint(painter);
    }

    private Tween Animate(Action<float> set, float from, float to, float seconds)
    {
        // Appearing and being chosen both set the scale, so they share one ID and the newer stops
        // the older. The tween is returned for the caller to add a delay or easing.
        World!.Tweens.Cancel(_tweenId);
        Tween tween = World.Tweens.Run(from, to, seconds, set).InRealTime();
        _tweenId = tween.Id;
        return tween;
    }
}
