using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A tab for each department that has something on the shelf.</summary>
public sealed class ShopTabButtonsController : UIElement
{
    private const float Gap = 14f;

    /// <summary>Beside them stand the counters of the menu.</summary>
    private const float MostWidth = 876f;

    private static readonly Vector2 TabSize = new(164f, 112f);

    private readonly List<ShopTabButton> _buttons = [];

    public ShopTabButtonsController()
        : base("tabs") => Layout = new RowLayout(Gap);

    public event Action<ShopCategoryType>? TabButtonClicked;

    public void Init(IEnumerable<ShopCategoryType> types)
    {
        foreach (ShopTabButton button in _buttons) button.DestroyNow();
        _buttons.Clear();
        foreach (ShopCategoryType type in types) _buttons.Add(new ShopTabButton(type, () => OnTabButtonClicked(type)));
        float width = MathF.Min(TabSize.X, (MostWidth + Gap) / MathF.Max(1, _buttons.Count) - Gap);
        foreach (ShopTabButton button in _buttons) button.BestSize = TabSize with { X = width };
        Children.Add([.. _buttons]);
    }

    /// <summary>Lights the tab of a department.</summary>
    public void SelectTab(ShopCategoryType type)
    {
        foreach (ShopTabButton button in _buttons) button.IsOn = button.Type == type;
    }

    /// <summary>Goes on to the next tab, or back to the one before, round and round.</summary>
    public void Step(int by)
    {
        if (_buttons.Count == 0) return;
        int at = _buttons.FindIndex(static button => button.IsOn);
        _buttons[(at + by + _buttons.Count) % _buttons.Count].Press();
    }

    private void OnTabButtonClicked(ShopCategoryType type)
    {
        SelectTab(type);
        Callbacks.Raise(TabButtonClicked, type, this);
    }
}
