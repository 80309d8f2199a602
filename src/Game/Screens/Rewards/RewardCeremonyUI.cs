/*
 * Shows a prize on a canvas over the menu whenever RewardCeremonyManager or BoxCeremonyManager
 * raises an event. Each way of opening takes the same path: Show makes the canvas active,
 * _boxPrize gets the picture, SetTexts writes and arranges the texts, and SetSharedFields colours
 * the ground, starts the confetti and schedules the hint. A chest starts earlier, in
 * StartBoxCeremony, which sets _isBoxCeremony; until CloseCeremony clears it, that flag changes
 * layout, ground and sound. A press does not close the screen itself: it goes to
 * RewardCeremonyManager, and the canvas is hidden when CeremonyClose is raised.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>The screen of all ceremonies: a prize, what kind of thing it is and its name. All of it is one button.</summary>
public sealed partial class RewardCeremonyUI : Singleton<RewardCeremonyUI>
{
    /// <summary>Over the menu, below its popups.</summary>
    private const int DrawingOrder = 300;

    private const float FadeSeconds = 0.18f;
    /// <summary>
    /// Counted from the latest call of ShowTapToContinueWithDelay, as each call starts the wait
    /// anew.
    /// </summary>
    private const float HintDelay = 2f;
    private const float HintSeconds = 0.3f;
    private const float UprightGrowth = 1.3f;

    /// <summary>The colours of rarities are read on a ground of the same colour.</summary>
    private const float Paleness = 0.75f;

    private static readonly TextStyle Shout = TextStyles.Hero with
    {
        Alignment = TextAlignment.Centre,
        LeastSize = 60f,
        MostLines = 1,
        ShadowDrop = 8f,
        Shadow = Palette.Ink9.WithAlpha(0.55f),
    };

    private static readonly TextStyle Kind = TextStyles.Title with { Alignment = TextAlignment.Centre, LeastSize = 30f, MostLines = 1, ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.7f) };

    /// <summary>
    /// Whether it is active is the only record of a ceremony being open, and IsOpen reads it.
    /// </summary>
    private readonly Canvas _canvas = new("ceremony") { SortingOrder = DrawingOrder, IsActiveItself = false };
    private readonly UIElement _page = new("page") { Place = Place.Fill() };
    private readonly CeremonyGround _ground = new();
    private readonly TapArea _ceremonyButton = new();
    /// <summary>
    /// Made in the constructor because it needs _ground, and a field initialiser cannot use another
    /// instance field.
    /// </summary>
    private readonly ChestStage _chest;
    private readonly EventLivesUI _chestUpgradeChances = new("Chevron") { Place = Place.Bottom(132f) };
    private readonly BoxPrizeUI _boxPrize = new();
    private readonly Label _itemTypeText = new("", Kind);
    private readonly Label _topText = new("", Shout);
    private readonly Label _bottomText = new("Tap to continue", Kind with { Size = 34f }) { Place = Place.AlongBottom(42f, 44f), Alpha = 0f };
    private readonly Action<float> _fade;
    private readonly Action<float> _fadeHint;
    private readonly Action<float> _setNameAlpha;
    private ParticleImage? _rewardParticles;
    /// <summary>
    /// Kept so that OnDestroyed leaves the same object that OnStart listened to.
    /// </summary>
    private InputManager? _input;
    /// <summary>
    /// Gets the focus back on closing. Show overwrites it when the canvas opens, so
    /// SelectAfterwards only has an effect while a ceremony is open.
    /// </summary>
    private UIElement? _selectedBefore;
    /// <summary>
    /// Copied from _isBoxCeremony in SetTexts, so the layout over a chest begins with the prize and
    /// not with the closed chest.
    /// </summary>
    private bool _isAboveChest;
    private int? _tapToContinueAppear;
    private int? _fading;
    /// <summary>
    /// Set once the handlers are attached. BoxCeremonyInitialized is public and OnWake calls it
    /// too; without the flag a second call would make every handler run twice.
    /// </summary>
    private bool _boxListenersAdded;
    private bool _rewardListenersAdded;

    public RewardCeremonyUI()
    {
        _chest = new ChestStage(_ground);
        _fade = alpha => _page.Alpha = alpha;
        _fadeHint = alpha => _bottomText.Alpha = alpha;
        // One tween fades both texts, so the kind and the name cannot drift apart.
        _setNameAlpha = alpha => _topText.Alpha = _itemTypeText.Alpha = alpha;
        _ceremonyButton.Clicked = OnCeremonyClicked;
        // The layout depends on the page's proportions, so it is worked out again when they
        // change, as when a phone is turned.
        _page.SizeChanged += Arrange;
    }

    public bool IsOpen => _canvas.IsActiveItself;

    /// <summary>
    /// A square page counts as lying.
    /// </summary>
    private bool IsUpright => _page.Rect.Size.Y > _page.Rect.Size.X;

    /// <summary>Gives the focus to something on the screen below, as soon as the player is back there.</summary>
    public void SelectAfterwards(UIElement element) => _selectedBefore = element;

    /// <summary>
    /// The hint goes away at once, whatever the manager then does with the press.
    /// </summary>
    public void OnCeremonyClicked()
    {
        HideHint();
        RewardCeremonyManager.Instance?.OnCeremonyClicked();
    }

    public void RewardCeremonyInitialized()
    {
        // The flag is set only after a manager was found, so a call that comes too early changes
        // nothing and a later one can still attach the handlers.
        if (_rewardListenersAdded || RewardCeremonyManager.Instance is not { } rewards) return;
        _rewardListenersAdded = true;
        rewards.CeremonyClose += CloseCeremony;
        rewards.OpenItemCeremony += OpenCeremonyWithReward;
        rewards.OpenItemCeremonyItemData += OpenCeremonyWithItemData;
        rewards.OpenBikeCeremony += OpenCeremonyWithBike;
        rewards.OpenBikeItemCeremony += OpenCeremonyWithBikeItem;
        rewards.OpenSponsorCeremony += OpenCeremonyWithSponsors;
    }

    protected override void OnWake()
    {
        base.OnWake();
        // A copy that did not become the Instance gets no canvas and listens to nothing, so no
        // event is shown twice.
        if (Instance != this) return;
        _page.Children.Add([_ground, _chest, _boxPrize, _itemTypeText, _topText, _chestUpgradeChances, _bottomText]);
        _canvas.Children.Add(new LayoutBox { Children = { new PageRoom { Children = { _page, _ceremonyButton } } } });
        Object.Children.Add(_canvas);
        BoxCeremonyInitialized();
        RewardCeremonyInitialized();
    }

    protected override void OnStart()
    {
        _input = InputManager.Instance;
        _input?.Decline += OnDecline;
    }

    /// <summary>
    /// The managers would otherwise go on calling a destroyed screen. What
    /// RewardCeremonyInitialized attaches is taken off here, so a new event needs a line in both.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _input?.Decline -= OnDecline;
        if (_boxListenersAdded) LeaveBoxes();
        if (!_rewardListenersAdded || RewardCeremonyManager.Instance is not { } rewards) return;
        rewards.CeremonyClose -= CloseCeremony;
        rewards.OpenItemCeremony -= OpenCeremonyWithReward;
        rewards.OpenItemCeremonyItemData -= OpenCeremonyWithItemData;
        rewards.OpenBikeCeremony -= OpenCeremonyWithBike;
        rewards.OpenBikeItemCeremony -= OpenCeremonyWithBikeItem;
        rewards.OpenSponsorCeremony -= OpenCeremonyWithSponsors;
    }

    /// <summary>There is no way back from a gift, only the way on.</summary>
    private void OnDecline()
    {
        // An open popup keeps the key to itself. Without a PopupController the comparison yields
        // null != true, which counts as no popup.
        if (IsOpen && PopupController.Instance?.IsAnyOpen() != true) OnCeremonyClicked();
    }

    /// <summary>
    /// Also called by OpenBox, with BoxFadeSeconds. Only currency and unknown types use
    /// ceremonyTime; items go on to OpenCeremonyWithItemData, which chooses its own: 0.4 seconds
    /// from a chest, otherwise 0.
    /// </summary>
    private void OpenCeremonyWithReward(RewardData reward, float ceremonyTime)
    {
        Show();
        switch (reward.storeItemType)
        {
            case RewardData.Type.Character or RewardData.Type.RandomItem:
                OpenCeremonyWithItemData(ItemDataManager.Instance!.GetItemDataWithIdForSlot(reward.id, reward.equipSlot), enableChances: false);
                break;
            case RewardData.Type.Currency:
                _boxPrize.Show(reward);
                SetTexts("Resource", ItemRarity.Default, reward.GetRewardName());
                // From a chest the ground keeps the colour it already has, since currency has no
                // rarity of its own to show.
                SetSharedFields(_isBoxCeremony ? null : ItemRarity.Default, ceremonyTime);
                break;
            default:
                // The error is logged and the ceremony still runs with a preview name, so the
                // player can go on.
                D.LogError($"Type not supported! {reward.storeItemType}", this);
                _boxPrize.Show(reward);
                SetTexts("", ItemRarity.Default, reward.GetRewardPreviewContainerName());
                SetSharedFields(ItemRarity.Default, ceremonyTime);
                break;
        }
    }

    private void OpenCeremonyWithItemData(SingleItemData item, bool enableChances)
    {
        Show();
        _boxPrize.SetItemData(item);
        SetTexts($"{item.ItemRarity} Item", item.ItemRarity, item.ItemName);
        SetChancesSize(enableChances ? 1f : 0f);
        SetSharedFields(item.ItemRarity, _isBoxCeremony ? BoxFadeSeconds : 0f);
    }

    private void OpenCeremonyWithBike(BikeDataSO bike)
    {
        Show();
        _boxPrize.SetBike(bike);
        SetTexts("New Bike", ItemRarity.Default, bike.Name);
        SoundController.Instance?.PlayNewBikePiece();
        SetSharedFields(ItemRarity.Default, 0f);
    }

    private void OpenCeremonyWithBikeItem(int id)
    {
        Show();
        // The id belongs to a paintjob, and its bike is not known yet. Hence Bike.Null here, and
        // the bike is then read from the skin that was found.
        SingleBikeItemData skin = ItemDataManager.Instance!.GetBikeItemDataWithIdForSlot(id, ItemEquipmentSlotBike.Skin, Bike.Null);
        BikeDataSO bike = BikeDataManager.Instance!.GetBikeDataForBike(skin.Bike);
        _boxPrize.SetBike(bike, id);
        SetTexts($"You unlocked a new paintjob for {bike.Name}", ItemRarity.Default, skin.DisplayName);
        SetSharedFields(ItemRarity.Default, 0f);
    }

    private void OpenCeremonyWithSponsors(int gained)
    {
        Show();
        _boxPrize.ShowSponsors();
        SetTexts("Sponsors", ItemRarity.Default, $"+{gained}");
        SetSharedFields(ItemRarity.Default, 0f);
    }

    /// <summary>
    /// A chest may be closed while its prize's name is still fading in. The tween is cancelled and
    /// both texts made opaque again, because other ceremonies do not set their alpha and would show
    /// them half transparent.
    /// </summary>
    private void CloseCeremony()
    {
        if (!IsOpen) return;
        HideHint();
        World.Tweens.Cancel(_nameAppears);
        _setNameAlpha(1f);
        _isBoxCeremony = _isBoxOpen = false;
        _canvas.IsActiveItself = false;
        // What had the focus may have been hidden meanwhile, and then nothing is selected. The
        // reference is dropped either way.
        if (_selectedBefore is { IsActive: true }) PopupController.SelectOnScreen(_selectedBefore);
        _selectedBefore = null;
    }

    /// <summary>
    /// Works only when the canvas was closed. A chest calls it at its start and again for its
    /// prize; the later call must neither repeat the fade nor take _ceremonyButton for what was
    /// selected before.
    /// </summary>
    private void Show()
    {
        if (IsOpen) return;
        _selectedBefore = PopupController.SelectedOnScreen;
        _canvas.IsActiveItself = true;
        World.Tweens.Cancel(_fading);
        _fading = World.Tweens.Run(0f, 1f, FadeSeconds, _fade).InRealTime().Id;
        SetChancesSize(0f);

        // Keys must not press what lies beneath.
        World.UI.Select(_ceremonyButton);
    }

    private void SetTexts(string kind, ItemRarity rarity, string name)
    {
        _itemTypeText.IsActiveItself = true;
        _itemTypeText.Text = kind;
        // Three quarters of the way to white: a channel of 0.2 becomes 0.2 + 0.8 * 0.75 = 0.8.
        // Without GameData it is plain white.
        _itemTypeText.Colour = Colour.Lerp(GameData.Instance?.UIColors.GetRarityTextColor(rarity) ?? Colour.White, Colour.White, Paleness);
        _topText.Text = name;
        _isAboveChest = _isBoxCeremony;
        // Comes last, as Arrange chooses its layout by whether the kind is active and by
        // _isAboveChest.
        Arrange();
    }

    /// <summary>A chest needs some of the room. On a phone held upright it is larger, and all texts come nearer to it.</summary>
    private void Arrange()
    {
        // On a page of 1000 by 2000 units the drop is 200 and the chest 1.3 times as large; on a
        // lying page they are 0 and 1.
        float drop = IsUpright ? 0.1f * _page.Rect.Size.Y : 0f;
        float growth = IsUpright ? UprightGrowth : 1f;
        _chest.Rect.LocalScale = new Vector3(growth, growth, 1f);
        _chestUpgradeChances.Place = Place.Bottom(132f + drop);
        // Without a kind there is only a closed chest with its name. The prize is hidden then and
        // need not be placed.
        if (!_itemTypeText.IsActiveItself)
        {
            _topText.Place = Place.AlongTop(150f, 48f + drop, 40f, 40f);
            _topText.Style = Shout;
            return;
        }

        _itemTypeText.Place = Place.AlongTop(52f, (_isAboveChest ? 36f : 58f) + drop, 40f, 40f);
        _topText.Place = Place.AlongTop(_isAboveChest ? 120f : 150f, (_isAboveChest ? 84f : 112f) + drop, 40f, 40f);
        _topText.Style = _isAboveChest ? Shout with { Size = 118f } : Shout;
        // Over a chest the prize grows along with it: upright it gets 728 by 559 units instead of
        // 560 by 430. Without a chest its size is the same either way.
        _boxPrize.Place = _isAboveChest ? Place.Centre(560f * growth, 430f * growth, up: 106f * growth) : Place.Centre(760f, 600f, up: -50f);
    }

    /// <param name="ground">None leaves it as it is.</param>
    private void SetSharedFields(ItemRarity? ground, float ceremonyTime)
    {
        if (ground is { } rarity) _ground.Show(rarity, ceremonyTime);
        // ShowName checks this, so a chest name still waiting for NameDelay cannot replace the
        // name of the prize.
        _isBoxOpen = true;
        // Loaded with the first prize and used again for later ones.
        if (_rewardParticles is null)
        {
            _rewardParticles = new ParticleImage(World.Assets.Load<Template>("effects/reward_confetti.json")) { Place = Place.Top(-60f, 0f, 0f) };
            _page.Children.Add(_rewardParticles);
            // Adding puts it behind the texts in the list of children; it takes the prize's
            // position there instead.
            _rewardParticles.SiblingIndex = _boxPrize.SiblingIndex;
        }

        _rewardParticles.Play();
        // OpenBox has already played a piece of its own for a chest.
        if (!_isBoxCeremony) SoundController.Instance?.PlayRecieveRewardSound();
        ShowTapToContinueWithDelay();
    }

    /// <summary>
    /// Each call starts over, so the hint is fully visible 2.3 seconds after the last one: 2 of
    /// waiting and 0.3 of fading.
    /// </summary>
    private void ShowTapToContinueWithDelay()
    {
        HideHint();
        _tapToContinueAppear = World.Tweens.Run(0f, 1f, HintSeconds, _fadeHint).After(HintDelay).InRealTime().Id;
    }

    private void HideHint()
    {
        // Cancelled first, or a waiting tween would bring the hint back after it was hidden.
        World.Tweens.Cancel(_tapToContinueAppear);
        _bottomText.Alpha = 0f;
    }
}
