/*
 * Shows one prize at a time by switching between a flat picture, an item card, a sponsor badge and
 * a bike that share the same space. Show picks the way from the type of the reward; the other
 * public methods can be called directly. Pictures, cards and badges go through Appear, which grows
 * the whole element and then hands over to an endless pulse. A bike skips both, as RollingBike
 * shows itself. Stop ends the tweens and restores both scales before something new begins.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A prize at its largest: a heap, a chest, something to wear on its card, a bike that rolls in, or new sponsors.</summary>
public sealed class BoxPrizeUI : UIElement
{
    private const float AppearSeconds = 0.45f;
    private const float PulseSeconds = 1.6f;
    /// <summary>
    /// The greatest extra size. The sine runs over half a turn, so the scale goes from 1 to 1.03
    /// and back to 1, and the loop repeats without a jump.
    /// </summary>
    private const float Pulse = 0.03f;

    /// <summary>Swells while it waits.</summary>
    private readonly UIElement _scaleParent = new("prize") { Place = Place.Fill() };

    private readonly Image _itemImage = new("picture") { Place = Place.Fill(), KeepsAspect = true };
    private readonly VisualItemUI _itemRawImage = new() { Place = Place.Fill(0f, 25f, 0f, 25f), EdgeWidth = 8f };
    private readonly IconImage _badge = new("Sponsor", 540f) { Place = Place.Centre(540f, 540f) };
    private readonly RollingBike _bike = new() { Place = Place.Centre(1360f, 907f, up: 22f) };
    private readonly Action<float> _setSize;
    private readonly Action<float> _pulse;
    private int? _appearId;
    private int? _scaleId;

    public BoxPrizeUI()
        : base("prize")
    {
        // Growing scales this element and pulsing scales the child, so neither tween overwrites
        // the scale that the other has set.
        _setSize = size => Rect.LocalScale = new Vector3(size, size, 1f);
        _pulse = way => _scaleParent.Rect.LocalScale = new Vector3(1f + Pulse * MathF.Sin(MathF.PI * way));
        _scaleParent.Children.Add([_itemImage, _itemRawImage, _badge]);
        Children.Add([_scaleParent, _bike]);
        DisableImages();
    }

    public void Show(RewardData reward)
    {
        switch (reward.storeItemType)
        {
            case RewardData.Type.Character or RewardData.Type.RandomItem:
                SetItemData(ItemDataManager.Instance!.GetItemDataWithIdForSlot(reward.id, reward.equipSlot));
                break;
            case RewardData.Type.Bike:
                SetBike(BikeDataManager.Instance!.GetBikeDataForBike(reward.bike));
                break;
            case RewardData.Type.Currency:
                ShowPicture(GameData.Instance?.CurrencySprites.GetCurrencySprite(reward.GetWonAmount(), reward.currency));
                break;
            case RewardData.Type.Box:
                ShowPicture(BoxCeremonyManager.GetBoxSpritePerRarity(reward.boxRarity));
                break;
            default:
                D.LogError($"Reward type not supported! {reward.storeItemType}", this);
                ShowPicture(null);
                break;
        }
    }

    public void SetItemData(SingleItemData item)
    {
        DisableImages();
        _itemRawImage.IsActiveItself = true;
        _itemRawImage.SetImageAccordingToRarity(item);
        Appear();
    }

    /// <param name="skin">A paint job that the player doesn't ride yet.</param>
    public void SetBike(BikeDataSO bike, int? skin = null)
    {
        DisableImages();
        IsActiveItself = _bike.IsActiveItself = true;
        // The last prize may have been cut off while it grew or pulsed. Without this the bike
        // would keep that partial scale.
        Stop();
        _bike.Show(bike.BikeType, skin);
    }

    public void ShowSponsors()
    {
        DisableImages();
        _badge.IsActiveItself = true;
        Appear();
    }

    /// <summary>
    /// Hides the four contents but leaves this element active and its tweens running, so callers
    /// still need Appear or Stop afterwards.
    /// </summary>
    public void DisableImages() => _itemImage.IsActiveItself = _itemRawImage.IsActiveItself = _badge.IsActiveItself = _bike.IsActiveItself = false;

    protected override void OnDisabled() => Stop();

    private void ShowPicture(Engine.Rendering.Texture? picture)
    {
        DisableImages();
        _itemImage.Texture = picture;
        _itemImage.IsActiveItself = true;
        Appear();
    }

    private void Appear()
    {
        IsActiveItself = true;
        // Stop sets the size to 1, so it has to come before the size is set to 0 for the new
        // start.
        Stop();
        _setSize(0f);
        _appearId = World!.Tweens.Run(0f, 1f, AppearSeconds, _setSize).With(Easing.EaseOutBack).InRealTime().OnComplete(BeginPulse).Id;
    }

    private void BeginPulse() => _scaleId = World!.Tweens.Run(0f, 1f, PulseSeconds, _pulse).Loop(-1).InRealTime().Id;

    private void Stop()
    {
        // DisableImages doesn't come here, but OnDisabled does, and the world may be gone by then;
        // the scales are reset even so.
        World?.Tweens.Cancel(_appearId);
        World?.Tweens.Cancel(_scaleId);
        _setSize(1f);
        _pulse(0f);
    }
}
