/*
 * Draws one bike as a tile and passes a press on to the garage, the slider or both, whichever it
 * was given. A single number, _size, runs from 0 (small) to 1 (chosen) and drives the layout size,
 * the face, the colours and the rarity band; HighlightButton moves it with a tween. The locked and
 * advert flags are stored, not asked for while painting, so SetAdAndOwnedImageActivity has to run
 * again once ownership or the offer of a test drive changes.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage;

/// <summary>A bike in a row of bikes. The band at its foot tells its rarity; the chosen one is larger and light.</summary>
public sealed class BikeSelectButton : Control
{
    private const float RiseSeconds = 0.16f;
    private const float Rise = 20f;
    private const float BandHeight = 17f;

    private static readonly Vector2 Small = new(164f, 118f);
    private static readonly Vector2 Large = new(200f, 146f);
    private static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Chip, 22f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle Badge = new() { Top = ButtonLook.Free.FaceTop, Bottom = ButtonLook.Free.FaceBottom, Corners = new Vector4(12f), Lean = Surfaces.Lean };
    private static readonly Icon? LockIcon = Icons.Find("Lock");
    private static readonly Icon? AdIcon = Icons.Find("Ad");

    private readonly Action<float> _setSize;
    private BikeSelectionUI? _garage;
    private BikeSelectionSlider? _slider;
    private float _size;
    private bool _isChosen;
    private bool _isLocked;
    private bool _hasAd;
    private bool _adAlwaysHidden;
    private int? _tweenId;

    public BikeSelectButton()
        : base("bike")
    {
        // One delegate is kept for all tweens, since naming the method at each call would allocate
        // a new one.
        _setSize = SetSize;
        BestSize = Small + new Vector2(0f, Rise);
        (FocusCorners, FocusLean) = (Ground.Corners, Ground.Lean);
        Clicked = OnBikeSelectButtonPressed;
    }

    public Bike OwnBike => OwnData?.BikeType ?? Bike.Null;

    public BikeDataSO? OwnData { get; private set; }

    /// <summary>Its place among all bikes of its row.</summary>
    public int OwnGarageIndex { get; private set; }

    /// <summary>The player doesn't own it.</summary>
    public bool IsLocked => _isLocked;

    /// <summary>It can be tried out.</summary>
    public bool HasAd => _hasAd;

    protected override Rectangle FocusArea => Face;

    /// <summary>It grows upwards and to both sides.</summary>
    private Rectangle Face => Rect.Area with { Height = float.Lerp(Small.Y, Large.Y, _size), Y = Rect.Area.Y + Rise * 0.5f * _size };

    public Bike GetID() => OwnBike;

    public void SetBikeButton(BikeDataSO bikeData, int bikeIndex, BikeSelectionUI? bikeCustomize)
    {
        (OwnData, OwnGarageIndex, _garage) = (bikeData, bikeIndex, bikeCustomize);
        SetAdAndOwnedImageActivity();
    }

    public void SetAdAndOwnedImageActivity()
    {
        // Without a bike manager the answer is null, which counts as locked.
        _isLocked = BikeDataManager.Instance?.IsBikeOpen(OwnBike) != true;
        // Only a garage can offer a test drive, so a tile that was given none never shows the
        // badge.
        _hasAd = _isLocked && !_adAlwaysHidden && !AdManager.IsQuiet && _garage?.GetTestDriveActivityForBike(OwnBike) == true;
    }

    public void SetBikeSelectionSlider(BikeSelectionSlider slider) => _slider = slider;

    /// <summary>It never offers a test drive.</summary>
    public void SetAdImageDisabled()
    {
        // The flag stays set, so later refreshes can't bring the badge back.
        _adAlwaysHidden = true;
        SetAdAndOwnedImageActivity();
    }

    /// <summary>Marks it as the one that is shown.</summary>
    public void HighlightButton(bool isOn)
    {
        // Repeated calls with the same state leave a running tween alone instead of starting it
        // again.
        if (_isChosen == isOn) return;
        _isChosen = isOn;
        // Two tweens must not write _size at once. The new one starts from the present _size, so a
        // change of mind halfway doesn't make the tile jump.
        World?.Tweens.Cancel(_tweenId);
        if (IsActive) _tweenId = World!.Tweens.Run(_size, isOn ? 1f : 0f, RiseSeconds, _setSize).With(Easing.EaseOutCubic).InRealTime().Id;
        else SetSize(isOn ? 1f : 0f);
    }

    public void OnBikeSelectButtonPressed()
    {
        // The garage is asked first whether this press opens the upgrades. If it declines, or
        // there is no garage, the press selects the bike and plays the button sound; the haptic
        // tick follows in both cases.
        if (_garage?.TryOpenUpgradeForSelectedBike(OwnBike) != true)
        {
            _garage?.SelectBikeWithID(OwnBike);
            _slider?.Choose(this);
            SoundController.Instance?.PlayUiSound(UISoundType.Button);
        }

        HapticManager.TickMedium();
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        Rectangle face = Face;
        ShapeStyle style = Ground with { Shadow = Palette.Shadow.WithAlpha(0.3f), ShadowOffset = new Vector2(0f, -6f), ShadowBlur = 16f };
        Colour band = GameData.Instance?.UIColorsSO.GetRarityColor(OwnData?.Rarity ?? default) ?? Palette.Mist;
        painter.Shape(face, style with { Fill = band });
        // The ground leaves the lowest 17 units of the face to the band when small, 8.5 at half
        // size and none when chosen, where it covers the rarity colour completely. Two of its
        // corners go from square to round at the same pace.
        var ground = new Rectangle(face.X, face.Y + BandHeight * (1f - _size), face.Width, face.Height - BandHeight * (1f - _size));
        painter.Shape(ground with { X = ground.X + 1.5f * (1f - _size) }, Ground with
        {
            Top = Colour.Lerp(Palette.Ink8, Palette.Cream, _size),
            Bottom = Colour.Lerp(Palette.Ink8, Palette.Cream2, _size),
            Corners = Ground.Corners with { Z = Ground.Corners.Z * _size, W = Ground.Corners.W * _size },
        });
        if (IsHovered && !_isChosen) painter.Shape(ground, Ground with { Fill = Colour.White.WithAlpha(0.08f) });
        PaintBike(painter, ground);
        if (_hasAd) PaintBadge(painter, new Rectangle(face.Right - 46f, face.Top - 28f, 56f, 46f));
    }

    private static void PaintBadge(Painter painter, in Rectangle area)
    {
        painter.Shape(area, Badge);
        if (AdIcon is not null) painter.Icon(AdIcon, new Rectangle(area.Centre.X - 15f, area.Centre.Y - 15f, 30f, 30f), Colour.White);
    }

    private void PaintBike(Painter painter, in Rectangle ground)
    {
        // The data can still point to a sprite that was destroyed, which must not be painted.
        if (OwnData?.BikeSprite is { IsDestroyed: false } picture)
        {
            // The picture fills nine tenths of the width and keeps its proportions: on a ground
            // 200 wide, a 300 by 150 sprite is drawn 180 by 90.
            float width = ground.Width * 0.9f, height = width * picture.Height / picture.Width;
            var area = new Rectangle(ground.Centre.X - width * 0.5f, ground.Centre.Y - height * 0.5f, width, height);
            float light = _isLocked && !_isChosen ? 0.3f : 1f;
            painter.Picture(picture, area, new Rectangle(0f, 0f, 1f, 1f), new Colour(light, light, light), _isLocked && !_isChosen ? 0.6f : 0f);
        }

        // A locked bike loses its lock and its dimming while it is chosen, so that it can be seen
        // properly.
        if (!_isLocked || _isChosen || LockIcon is null) return;
        painter.Icon(LockIcon, new Rectangle(ground.Centre.X - 21f, ground.Centre.Y - 21f, 42f, 42f), Palette.Cream);
    }

    private void SetSize(float size)
    {
        _size = size;
        // The layout gets the new size at each step, so the neighbours move along. At half size
        // that is 182 by 152, of which 20 is the room for the rise.
        BestSize = Vector2.Lerp(Small, Large, size) + new Vector2(0f, Rise);
    }
}
