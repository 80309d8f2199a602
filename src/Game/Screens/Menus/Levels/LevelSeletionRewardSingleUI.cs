using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>A reward that stands on the road behind the level that it is for.</summary>
internal sealed class LevelSeletionRewardSingleUI : Graphic
{
    private const float PictureSize = 150f;
    private const float HopSeconds = 0.9f;
    private const float HopHeight = 46f;

    private static readonly Colour Claimed = new(0.5f, 0.5f, 0.5f);
    private static readonly TextStyle Words = TextStyles.Note with
    {
        Size = 30f, Weight = 800, Wraps = false, Alignment = TextAlignment.Centre, ShadowDrop = 3f, Shadow = Palette.Ink9.WithAlpha(0.7f),
    };

    private readonly Label _rewardRequirement = new("", Words) { Place = Place.Top(0f) };
    private readonly Icon _chest = Icons.Get("MoneyBox");
    private readonly Icon _check = Icons.Get("Check");
    private readonly Action<float> _hop;
    private LevelProgressUnlock? _ownData;
    private Texture? _picture;
    private int? _tweenId;
    private float _height;
    private bool _isClaimed;

    public LevelSeletionRewardSingleUI()
        : base("reward")
    {
        _hop = way => _height = HopHeight * MathF.Abs(MathF.Sin(way * 3f * MathF.PI)) * (1f - 0.6f * way);
        Children.Add(_rewardRequirement);
    }

    /// <summary>None if there is no reward at this place.</summary>
    public void SetLevelSelectionReward(LevelProgressUnlock? reward)
    {
        Rest();
        _ownData = reward;
        IsActiveItself = reward is not null;
        if (reward is null) return;
        _rewardRequirement.Text = $"Beat level {reward.UnlocksAfterLevel + 1}!";
        _picture = GameData.Instance is null ? null : reward.Reward.GetRewardIcon();
        SetIsClaimed();
    }

    public void SetIsClaimed()
    {
        _isClaimed = _ownData is not null && GameData.Instance?.LevelProgressUnlocks.IsRewardClaimed(_ownData) == true;
        _rewardRequirement.IsActiveItself = !_isClaimed;
    }

    /// <summary>Hops if it stands for this reward, and then calls back, unless it is left before.</summary>
    public bool StartUnlockAnimationIfCorrectReward(LevelProgressUnlock reward, Action finished)
    {
        if (_ownData?.RewardID != reward.RewardID || !IsActive) return false;
        Rest();
        _tweenId = World!.Tweens.Run(0f, 1f, HopSeconds, _hop).InRealTime().OnComplete(finished).Id;
        return true;
    }

    public void Stand(Vector2 foot) => Place = new Place { Pivot = Spot.Bottom, Position = foot, SizeDelta = new Vector2(220f, 220f) };

    protected override void OnDisabled() => Rest();

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        var place = new Rectangle(area.Centre.X - PictureSize * 0.5f, area.Y + _height, PictureSize, PictureSize);
        Colour tint = _isClaimed ? Claimed : Colour.White;
        if (_picture is { IsDestroyed: false } picture)
        {
            float height = MathF.Min(PictureSize, PictureSize * picture.Height / picture.Width);
            painter.Picture(picture, place with { Height = height }, new Rectangle(0f, 0f, 1f, 1f), tint, _isClaimed ? 1f : 0f);
        }
        else
        {
            painter.Icon(_chest, place, tint, _isClaimed ? 1f : 0f);
        }

        if (_isClaimed) painter.Icon(_check, new Rectangle(place.Right - 54f, place.Y - 6f, 60f, 60f), Palette.Green);
    }

    private void Rest()
    {
        World?.Tweens.Cancel(_tweenId);
        _height = 0f;
    }
}
