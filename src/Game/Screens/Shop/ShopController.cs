using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Shop;

/// <summary>
/// The shop: one long shelf with a department after the other. It is filled anew whenever the player comes, and whenever something has been
/// bought, for what he owns is not for sale. Its screen comes and goes.
/// </summary>
public sealed partial class ShopController : Singleton<ShopController>
{
    public ShopCatalogue Catalogue = new();

    /// <summary>Shows how things suit the player.</summary>
    public ShopCharacterPreviewController? PreviewController;

    private readonly List<ShopCategoryUI> _categories = [];
    private readonly CardSlide _slide;
    private ShopPage? _page;
    private ShopCategoryUI? _currentCategory;

    public ShopController() => _slide = new CardSlide(RefreshCategoryVisibility);

    /// <summary>Another department has come to the start of the shelf.</summary>
    public event Action<ShopCategoryType>? CategoryChanged;

    /// <summary>Other departments are in sight.</summary>
    public event Action<IReadOnlyList<ShopCategoryType>>? CategoryVisibilityChanged;

    public ShopCategoryType CurrentCategoryType => _currentCategory?.Type ?? ShopCategoryType.Default;

    /// <summary>From where the player came, and where the way back leads.</summary>
    public MainMenuState CameFrom { get; set; } = MainMenuState.CustomizeBike;

    /// <summary>Whether a department has anything to sell.</summary>
    public bool Sells(ShopCategoryType type) => Catalogue.GetCategory(type)?.GetItems().Count > 0;

    /// <summary>Opens the shop at one of its departments; at the first one if there is nothing in that.</summary>
    public void OpenToCategory(ShopCategoryType category)
    {
        MainMenuUI.Instance?.OpenShopUI();
        CoroutineRunner.WaitOneFrame(() =>
        {
            JumpToCategory(category);
            SelectCard(0);
        });
    }

    /// <summary>Fills the shelf.</summary>
    /// <param name="gone">What has just left it. The next thing in its place gets the focus.</param>
    public void Init(SingleItemData? gone = null)
    {
        if (_page is not { } page) return;
        int place = gone is null ? 0 : Math.Max(0, _currentCategory?.FindPlace(gone) ?? 0);
        ShopCategoryType current = CurrentCategoryType;
        _slide.Remember(page.ScrollRect);
        foreach (ShopCategoryUI category in _categories) category.DestroyNow();
        _categories.Clear();
        foreach (CategoryItemMap category in Catalogue.allItems)
        {
            if (category.GetItems() is { Count: > 0 } items) _categories.Add(new ShopCategoryUI(category, items));
        }

        page.ScrollRect.Content.Children.Add([.. _categories]);
        page.Tabs.Init(_categories.Select(static category => category.Type));
        _currentCategory = Find(current);
        PlaceCategories();
        AnnounceCurrent();
        RefreshCategoryVisibility();
        _slide.Begin(page.ScrollRect);
        SelectCard(place);
    }

    internal void Open(ShopPage page)
    {
        _page = page;
        page.ScrollRect.Changed += OnContentMoved;
        page.Fitted += OnFitted;
        page.Tabs.TabButtonClicked += JumpToCategory;
        InputManager.Instance?.PageLeft += OnPageLeft;
        InputManager.Instance?.PageRight += OnPageRight;
        AdManager.AdLoaded += OnAdLoaded;
        PreviewController?.Open(page);
        Init();
        LocalDataManager.Instance?.LastSeasonalEventShopOpened = GlobalSettings.CurrentSeasonalEvent();
        if (MainMenuUI.Instance is not { } menu) return;
        menu.SetBackButtonCallback(() => menu.SetMainMenuState(CameFrom));
        menu.ShowSidebarNotification(false, MainMenuState.Shop);
    }

    internal void Close()
    {
        if (_page is not { } page) return;
        page.ScrollRect.Changed -= OnContentMoved;
        page.Fitted -= OnFitted;
        page.Tabs.TabButtonClicked -= JumpToCategory;
        InputManager.Instance?.PageLeft -= OnPageLeft;
        InputManager.Instance?.PageRight -= OnPageRight;
        AdManager.AdLoaded -= OnAdLoaded;
        PreviewController?.Close();
        _page = null;
    }

    /// <summary>Something may be free from now on.</summary>
    private void OnAdLoaded()
    {
        foreach (ShopItemUI_SingleItem card in ScrollRect.GetAllInChildren<ShopItemUI_SingleItem>()) card.Refresh();
        PreviewController?.ShowPrice();
    }

    private void SelectCard(int place)
    {
        if (_currentCategory?.GetCard(place) is not { } card) return;
        if (RewardCeremonyUI.Instance is { IsOpen: true } ceremony) ceremony.SelectAfterwards(card);
        else PopupController.SelectOnScreen(card);
    }

    private void OnPageLeft() => Turn(-1);

    private void OnPageRight() => Turn(1);

    private void Turn(int by)
    {
        if (_page is not { } page || PopupController.Instance?.IsAnyOpen() == true || RewardCeremonyUI.Instance is { IsOpen: true }) return;
        page.Tabs.Step(by);
        SelectCard(0);
    }
}
