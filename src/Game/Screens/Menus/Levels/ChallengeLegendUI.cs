/*
 * Lists the kinds of challenges in a scrolling grid and marks those passed in. Open queues the
 * popup, whose content then gets SpawnChallenges to rebuild the entries. Fit sizes the cells after
 * each rebuild and whenever the viewport changes, and once the popup has opened, the view scrolls
 * to the first marked entry.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>All kinds of challenges, with what they are about.</summary>
public sealed class ChallengeLegendUI : BaseCustomContent
{
    private const float LeastHeight = 98f;
    private const float MostHeight = 132f;
    private const float LeastWidth = 560f;
    private const float Gap = 20f;

    private readonly ScrollView _view = new() { Place = Place.Fill() };
    private readonly GridLayout _grid = new() { Spacing = new Vector2(Gap, 2f) };
    private UIElement? _firstChosen;

    public ChallengeLegendUI()
        : base("legend")
    {
        _view.Content.Layout = _grid;
        // Columns and row height depend on the viewport, whose size can change after the entries
        // are made.
        _view.Viewport.SizeChanged += Fit;
        Children.Add(_view);
    }

    /// <param name="selected">They shine.</param>
    public static void Open(List<LevelChallengeType> selected) =>
        PopupController.Instance?.EnqueueRequest(CustomContentType.ChallengeLegend, null, content => (content as ChallengeLegendUI)?.SpawnChallenges(selected));

    /// <inheritdoc cref="Open"/>
    public void SpawnChallenges(List<LevelChallengeType> selected)
    {
        // The old entries go at once: the loop below ends when the count reaches zero, and Fit
        // counts the children. The reference is dropped with them, so that no destroyed entry is
        // scrolled to.
        _firstChosen = null;
        while (_view.Content.Children.Count > 0) _view.Content.Children[0].DestroyNow();
        foreach (LevelChallengeAssetLibraryUI.ChallengeDataUI kind in GameData.Instance?.LevelChallengeAssetLibrary.GetAllChallenges() ?? [])
        {
            bool isSelected = selected.Contains(kind.Type);
            // The title's colour has to match the surface that SetElement picks for the same flag.
            string colour = (isSelected ? Palette.Ember : Palette.Blue).ToHex();
            var element = new ChallengeLegendElement();
            element.SetElement(kind.Icon, $"<b><uppercase><color=#{colour}>{kind.Title}</color></uppercase></b> - {kind.Description}", isSelected);
            _view.Content.Children.Add(element);
            if (isSelected) _firstChosen ??= element;
        }

        // New entries change the number of rows even if the viewport keeps its size.
        Fit();
    }

    /// <summary>The others that are chosen are often not far from the first.</summary>
    public override void OnShowAnimationComplete()
    {
        if (_firstChosen is not null) _view.Show(_firstChosen, margin: 3f * LeastHeight);
    }

    /// <summary>As many columns as there is room for, and lower rows only where they have to be.</summary>
    private void Fit()
    {
        (float width, float height) = (_view.Viewport.Rect.Size.X, _view.Viewport.Rect.Size.Y);
        // The last column needs no gap after it, so one gap is added to the width: 1140 gives 1160
        // / 580 = 2 columns, 1139 gives 1. A width of zero still gives one.
        int columns = Math.Max(1, (int)((width + Gap) / (LeastWidth + Gap)));
        float rows = MathF.Ceiling((float)_view.Content.Children.Count / columns);
        // Rows share the height within their limits. With 1140 by 600 and 10 kinds in 2 columns,
        // cells are 560 wide and 600 / 5 - 2 = 118 high; 20 kinds would get 58, are held at 98,
        // and the list scrolls. Taking at least one row avoids dividing by zero when the list is
        // empty.
        _grid.CellSize = new Vector2((width + Gap) / columns - Gap, Math.Clamp(height / MathF.Max(1f, rows) - _grid.Spacing.Y, LeastHeight, MostHeight));
    }
}
