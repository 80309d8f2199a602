using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>One place in a list of levels: a level's card, and on its corner the bonus level that follows it.</summary>
internal sealed class LevelSelectionElement : OSVElement
{
    public static readonly Vector2 CardSize = new(240f, 232f);

    /// <summary>Pixels sideways for each upwards.</summary>
    private static readonly float Lean = MathF.Tan(float.DegreesToRadians(Surfaces.Lean));

    private readonly UIElement _cards = new("cards") { Place = Place.Fill() };
    private readonly LevelSelectionButton _mainButton;
    private readonly LevelSelectionButton _bonusButton;
    private LevelSelectionScrollView.ButtonData? _currentData;

    public LevelSelectionElement(LevelPictures pictures)
        : base("level")
    {
        IsTouchTarget = false;
        _mainButton = new LevelSelectionButton(pictures, isSmall: false) { Place = Place.Fill(), Focused = OnSelected };
        _bonusButton = new LevelSelectionButton(pictures, isSmall: true) { Place = Place.TopRight(-16f, -14f, 118f, 84f), Focused = OnSelected };
        _cards.Children.Add([_mainButton, _bonusButton]);
        Children.Add(_cards);
    }

    /// <summary>The focus goes to its buttons.</summary>
    protected override bool IsSelectable => false;

    public override void SetContent(int index, object? data)
    {
        base.SetContent(index, data);
        _currentData = data as LevelSelectionScrollView.ButtonData;
        Refresh();
    }

    public override void Refresh()
    {
        if (_currentData is not { } row) return;
        _mainButton.SetData(new(row.MainLevel, row.SelectedData, row.OnClickAction, Index, row.IsLockedFunc, row.IsMainLevelPerfected));
        _bonusButton.SetData(new(row.BonusLevel, row.SelectedData, row.OnClickAction, Index, row.IsLockedFunc, row.IsBonusLevelPerfected));
    }

    /// <summary>Moves it sideways by its height on the screen, so that the columns lean like the slab beneath them.</summary>
    /// <param name="middle">Of the screen, in pixels; none for upright columns.</param>
    public void LeanFrom(float? middle)
    {
        float scale = Rect.Scale.X;
        float up = middle is { } from && scale > 0f ? (Rect.ScreenArea.Centre.Y - from) / scale : 0f;
        _cards.Rect.AnchoredPosition = new Vector2(up * Lean, 0f);
    }
}
