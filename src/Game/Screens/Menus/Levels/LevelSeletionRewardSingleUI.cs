/*
 * Draws one reward on the road, either as a wearable item in a child element or as a picture
 * painted by itself, with a plate or a check mark to tell whether it is claimed.
 * SetLevelSelectionReward fills it and may be called again for another reward; Stand places it.
 * StartUnlockAnimationIfCorrectReward makes it hop by a tween that writes _height, and Rest ends
 * that tween whenever the reward changes or the element is disabled.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Garage.Rider;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>A reward that stands on the road behind the level that it is for.</summary>
internal sealed class LevelSeletionRewardSingleUI : Graphic
{
    private const float PictureSize = 150f;
    private const float ItemSize = 132f;
    private const float HopSeconds = 0.9f;
    private const float HopHeight = 46f;

    private static readonly Colour Claimed = new(0.5f, 0.5f, 0.5f);
    private static readonly TextStyle Words = TextStyles.Note with { Size = 27f, Weight = 800, Wraps = false };

    private readonly Label _rewardRequirement = new("", Words);

    /// <summary>The land behind it may be as light as the words.</summary>
    private readonly Shape _plate = new(Surfaces.Chip) { Place = Place.Top(-12f), Layout = new RowLayout { Padding = new Insets(16f, 8f, 16f, 9f) }, IsTouchTarget = false };

    /// <summary>Something to wear; with a question mark if only its rarity is known.</summary>
    private readonly VisualItemUI _item = new() { Place = Place.Bottom(0f, ItemSize, ItemSize) };

    private readonly Label _secret = new("?", TextStyles.Hero with { Size = 96f, Wraps = false }) { Place = Place.Centre() };
    private readonly IconImage _check = new("Check", 60f) { Place = Place.Bottom(-6f, 60f, 60f, right: 51f), Colour = Palette.Green };
    private readonly Action<float> _hop;
    private LevelProgressUnlock? _ownData;
    private Texture? _picture;
    private int? _tweenId;
    private float _height;
    private bool _isClaimed;

    public LevelSeletionRewardSingleUI()
        : base("reward")
    {
        // Three hops that get lower, as way runs from 0 to 1: near 1/6, 1/2 and 5/6 the height is
        // about 41, 32 and 23. At 1 the sine is back at 0, so it ends on the ground.
        _hop = way => SetHeight(HopHeight * MathF.Abs(MathF.Sin(way * 3f * MathF.PI)) * (1f - 0.6f * way));
        _item.Children.Add(_secret);
        _plate.Children.Add(_rewardRequirement);
        Children.Add([_plate, _item, _check]);
    }

    /// <summary>None if there is no reward at this place.</summary>
    public void SetLevelSelectionReward(LevelProgressUnlock? reward)
    {
        // Ends a hop that still belongs to the former reward, and with it that hop's callback.
        Rest();
        _ownData = reward;
        IsActiveItself = reward is not null;
        if (reward is null) return;
        // UnlocksAfterLevel counts from 0: a value of 4 reads "Beat level 5!".
        _rewardRequirement.Text = $"Beat level {reward.UnlocksAfterLevel + 1}!";
        ShowThing(reward.Reward);
        SetIsClaimed();
    }

    public void SetIsClaimed()
    {
        // Reads _ownData, so that has to be set first. Without GameData the reward counts as
        // unclaimed.
        _isClaimed = _ownData is not null && GameData.Instance?.LevelProgressUnlocks.IsRewardClaimed(_ownData) == true;
        _plate.IsActiveItself = !_isClaimed;
        _check.IsActiveItself = _isClaimed;
        _item.Alpha = _isClaimed ? 0.5f : 1f;
    }

    /// <summary>Hops if it stands for this reward, and then calls back, unless it is left before.</summary>
    public bool StartUnlockAnimationIfCorrectReward(LevelProgressUnlock reward, Action finished)
    {
        // On false, finished is not called, so the caller has to go on by itself. An empty place
        // has no ID to match and ends here too.
        if (_ownData?.RewardID != reward.RewardID || !IsActive) return false;
        Rest();
        _tweenId = World!.Tweens.Run(0f, 1f, HopSeconds, _hop).InRealTime().OnComplete(finished).Id;
        return true;
    }

    public void Stand((Vector2 Foot, float Size) place)
    {
        // The pivot is at the foot, so scaling lets the reward grow upwards while it stays on its
        // spot on the road.
        Place = new Place { Pivot = Spot.Bottom, Position = place.Foot, SizeDelta = new Vector2(220f, 220f) };
        Rect.LocalScale = new Vector3(place.Size, place.Size, 1f);
    }

    protected override void OnDisabled() => Rest();

    protected override void Paint(Painter painter)
    {
        if (_picture is not { IsDestroyed: false } picture) return;
        Rectangle area = Rect.Area;
        // The width is fixed and the height follows the picture's shape, up to 150: a picture of
        // 300 by 200 becomes 150 by 100.
        var place = new Rectangle(area.Centre.X - PictureSize * 0.5f, area.Y + _height, PictureSize, MathF.Min(PictureSize, PictureSize * picture.Height / picture.Width));
        painter.Picture(picture, place, new Rectangle(0f, 0f, 1f, 1f), _isClaimed ? Claimed : Colour.White, _isClaimed ? 1f : 0f);
    }

    private void ShowThing(RewardData reward)
    {
        bool isSecret = reward.storeItemType == RewardData.Type.RandomItem;
        bool isItem = isSecret || reward.storeItemType == RewardData.Type.Character;
        _item.IsActiveItself = isItem;
        _secret.IsActiveItself = isSecret;
        // Stays null for items, which _item shows, so that Paint draws nothing beneath them.
        // Otherwise the reward's own icon comes first, then that of its chest.
        _picture = isItem || GameData.Instance is not { } data ? null : reward.GetRewardIcon() ?? data.GetChest(reward.boxRarity)?.Sprite;
        if (isSecret) _item.SetPicture(null, reward.rarity);
        else if (isItem) _item.SetImageAccordingToRarity(reward.GetSingleItemData()!);
    }

    private void Rest()
    {
        World?.Tweens.Cancel(_tweenId);
        SetHeight(0f);
    }

    private void SetHeight(float height)
    {
        _height = height;
        // Moves the item, while Paint adds _height for the picture; whichever is in use hops.
        _item.Rect.AnchoredPosition = new Vector2(0f, 8f + height);
    }
}
