using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A department on the shelf of the shop: its name, and below it all that it sells.</summary>
public sealed class ShopCategoryUI : UIElement
{
    private static readonly ShopLayoutElement.Type[] Growing =
        [ShopLayoutElement.Type.ItemSmall, ShopLayoutElement.Type.ItemMedium, ShopLayoutElement.Type.ItemLarge];

    private readonly UIElement _head = new("head") { Layout = new RowLayout(24f) };
    private readonly Label _subtitle = new("", TextStyles.Body with { Wraps = false }) { Colour = Palette.Mist };
    private readonly ShopCategoryLayoutGroup _layoutGroup;
    private readonly CountdownTimer? _timer;

    public ShopCategoryUI(CategoryItemMap category, IReadOnlyList<IShopItem> items)
        : base($"~{category.Type}_Category")
    {
        Type = category.Type;
        _subtitle.Text = category.Subtitle;
        _head.Children.Add([new Label(category.Name, TextStyles.Head with { Wraps = false }), _subtitle]);
        _layoutGroup = Type.IsEquipmentSlot() ? new ShopCategory_Grid_LayoutGroup(category.Settings) : new ShopCategory_Horizontal_LayoutGroup(category.Settings);
        _layoutGroup.IsActiveItself = false;
        for (int i = 0; i < items.Count; i++) _layoutGroup.Children.Add(MakeCard(items[i], i));
        Children.Add([_head, _layoutGroup]);

        _timer = category.GetTimer();
        _timer?.TimerUpdateString += time => _subtitle.Text = Helpers.GetTimeLeftString(time);
        _timer?.TimerEnd += static () => CoroutineRunner.WaitOneFrame(static () => ShopController.Instance?.Init());
    }

    public ShopCategoryType Type { get; }

    /// <summary>From the start of the shelf.</summary>
    public float Left { get; private set; }

    public float Right => Left + _layoutGroup.Width;

    /// <summary>The card in a place, or the last one if there are fewer.</summary>
    public Control? GetCard(int place) => _layoutGroup.Children.Count > 0 ? (Control)_layoutGroup.Children[Math.Min(place, _layoutGroup.Children.Count - 1)] : null;

    /// <summary>Where something stands; -1 if it is in another department.</summary>
    public int FindPlace(SingleItemData item) => _layoutGroup.Children.ToList().FindIndex(card => card is ShopItemUI_SingleItem thing && thing.Data == item);

    /// <summary>Its cards are there. Nobody sees those of departments that are out of sight.</summary>
    public bool AreCardsActive
    {
        get => _layoutGroup.IsActiveItself;
        set => _layoutGroup.IsActiveItself = value;
    }

    /// <summary>Stands it so far from the start of the shelf, which has been given its height.</summary>
    public void PlaceAt(float left)
    {
        Place = Place.AlongLeft(0f, left);
        _layoutGroup.Refresh();
        Left = left;
        Place = Place.AlongLeft(_layoutGroup.Width, left);
        _head.Place = Place.TopLeft(ShopSettingsProvider.GetLayoutSettings().categoryLeftPadding, -24f);
    }

    /// <summary>Lets what reaches beyond an edge go out of sight, so far from the start of the shelf.</summary>
    public void CoverBeyond(float edge)
    {
        _layoutGroup.CoverBeyond(edge - Left);
        _head.Alpha = Left + _head.Rect.Size.X < edge ? 1f : 0f;
    }

    protected override void OnEnabled() => _timer?.Start();

    protected override void OnDisabled() => _timer?.Stop();

    /// <summary>Of several amounts, the larger ones have larger cards.</summary>
    private static ShopItemUI MakeCard(IShopItem item, int index)
    {
        if (item is SingleItemData thing) return new ShopItemUI_SingleItem(thing);
        ShopItemUI_Large card = item is IapItemSO offer ? new ShopItemUI_Offer(offer) : new ShopItemUI_CurrencyExchange((CurrencyExchangItemSO)item);
        card.Add<ShopLayoutElement>().SetType(item is IapItemSO ? Growing[^1] : Growing[Math.Min(index, Growing.Length - 1)]);
        return card;
    }
}
