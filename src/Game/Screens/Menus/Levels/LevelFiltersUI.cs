using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>Leads to the next level at which something is left to do, or the previous one. The button between them says what, and folds out a choice.</summary>
internal sealed class LevelFiltersUI : UIElement
{
    private const float FoldSeconds = 0.16f;

    private readonly GenericButton _changeFilter;
    private readonly Action<float> _unfold;
    private readonly Shape _changeFiltersParent = new(Surfaces.Panel with { Corners = new(28f) })
    {
        IgnoresLayout = true,
        IsActiveItself = false,
        SortingOrder = 2,
        Place = Place.Top(100f),
        Layout = new RowLayout(12f) { Padding = new Insets(16f, 16f, 16f, 20f) },
    };

    private readonly LevelFilterButtonUI[] _filterButtons =
    [
        new(LevelSelectFilter.LevelCompletion, "Check"), new(LevelSelectFilter.LevelStars, "Star"), new(LevelSelectFilter.SecretCollectibles, "MoneyBox"),
        new(LevelSelectFilter.Perfection, "Trophy"), new(LevelSelectFilter.Challenges, "Challenge"), new(LevelSelectFilter.JumpLevels, "Skip"),
    ];

    /// <param name="onFilterChanged">Hears which filter the player has chosen.</param>
    /// <param name="onFilterButtonClicked">Goes on, or back if it is told false.</param>
    public LevelFiltersUI(Action<LevelSelectFilter> onFilterChanged, Action<bool> onFilterButtonClicked)
        : base("filters")
    {
        _unfold = height => _changeFiltersParent.Rect.LocalScale = new(1f, height, 1f);
        _changeFilter = new GenericButton("", ChangeFilterClicked) { Size = ButtonSize.SmallSquare };
        Layout = new RowLayout(12f);
        Children.Add(
        [
            new GenericButton("", () => onFilterButtonClicked(false)) { Icon = "Previous", Size = ButtonSize.SmallSquare },
            _changeFilter,
            new GenericButton("", () => onFilterButtonClicked(true)) { Icon = "Next", Size = ButtonSize.SmallSquare },
            _changeFiltersParent,
        ]);
        foreach (LevelFilterButtonUI button in _filterButtons)
        {
            button.OnClick = () =>
            {
                Choose(button);
                onFilterChanged(button.Filter);
            };
            _changeFiltersParent.Children.Add(button);
        }

        Choose(_filterButtons[^1]);
    }

    /// <summary>Moves the choice to the right of the arrows, or to the left, where an edge of the screen is near.</summary>
    public float ChoiceRight { init => _changeFiltersParent.Place = Place.Top(100f, right: value); }

    protected override void OnDisabled() => _changeFiltersParent.IsActiveItself = false;

    private void ChangeFilterClicked()
    {
        _changeFiltersParent.IsActiveItself = !_changeFiltersParent.IsActiveItself;
        if (_changeFiltersParent.IsActiveItself) World!.Tweens.Run(0f, 1f, FoldSeconds, _unfold).With(Easing.EaseOutCubic).InRealTime();
    }

    private void Choose(LevelFilterButtonUI chosen)
    {
        _changeFilter.Icon = chosen.Icon;
        _changeFiltersParent.IsActiveItself = false;
        foreach (LevelFilterButtonUI button in _filterButtons) button.SetHighlight(button == chosen);
    }
}
