/*
 * Shows the ridden bike as one tile, and swaps it for a scrolling row of the owned bikes when
 * pressed. Enabling fills the row and marks the ridden bike; a press on a tile comes back through
 * Choose, which selects the bike, makes it the manager's current one and refreshes the marks.
 * _currentBike is only the selection and can differ from the manager's CurrentBike until
 * EquipCurrentBike settles it.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Garage;

/// <summary>The player's own bikes behind the one that is ridden: it opens and closes their row, and a press on another one takes that.</summary>
public sealed class BikeSelectionSlider : UIElement
{
    private readonly BikeSelectButton _equipped = new();
    private readonly UIElement _buttons = new("bikes") { Layout = new RowLayout(12f) { Alignment = Spot.BottomLeft, Padding = new Insets(0f, 0f, 24f, 16f) } };
    private readonly ScrollView _scroll = new(ScrollAxes.Horizontal, "own bikes");
    private readonly ScrollRectFocus _focus = new();
    private readonly List<BikeSelectButton> _tiles = [];
    private Bike _currentBike = Bike.Motocross;
    /// <summary>
    /// No list has -1 bikes, so the first Fill isn't skipped, even for an empty list.
    /// </summary>
    private int _countOfBikeSelectButtons = -1;

    public BikeSelectionSlider()
        : base("own bikes")
    {
        BestSize = new Vector2(900f, 190f);
        _equipped.Place = Place.BottomLeft(0f, 16f, 200f, 166f);
        _equipped.HighlightButton(true);
        // This replaces the tile's own handler: a press here opens the row instead of selecting a
        // bike.
        _equipped.Clicked = OnChangeBikePressed;
        _scroll.Place = Place.Fill();
        _scroll.IsActiveItself = false;
        _scroll.Content.Layout = new RowLayout();
        _scroll.Content.Children.Add(_buttons);
        _scroll.Components.Add(_focus);
        Children.Add([_scroll, _equipped]);
    }

    public IReadOnlyList<BikeSelectButton> BikeSelectButtons => _tiles;

    private static BikeDataManager? Bikes => BikeDataManager.Instance;

    public void SelectBikeWithID(Bike id)
    {
        // The selection is kept even if no tile shows that bike; only the scrolling is left out
        // then.
        _currentBike = id;
        if (_tiles.Find(tile => tile.OwnBike == id) is { } chosen) _focus.MoveToTargetRectTransform(chosen.Rect);
    }

    /// <summary>Only what the player owns; a test drive doesn't count.</summary>
    public bool CanEquipCurrentBike() => Bikes?.IsBikeOpen(_currentBike) == true;

    public void HighLightBikeSelectButtonWithIndex(int index)
    {
        // An index of -1, as FindIndex gives for a bike that isn't in the row, takes the mark off
        // all tiles.
        for (int i = 0; i < _tiles.Count; i++) _tiles[i].HighlightButton(i == index);
    }

    /// <summary>Rides the chosen bike from now on, or goes back to the one that is ridden.</summary>
    public void EquipCurrentBike()
    {
        if (CanEquipCurrentBike())
        {
            // The manager has to change first, because ShowEquipped reads the ridden bike from it.
            Bikes!.SetCurrentBike(_currentBike);
            ShowEquipped();
        }
        else if (Bikes is { } bikes)
        {
            SelectBikeWithID(bikes.CurrentBike);
        }
    }

    /// <summary>The row takes the place of the bike that is ridden, which is one of it.</summary>
    public void OnChangeBikePressed()
    {
        // The second line depends on the first: exactly one of row and tile is switched on after
        // each call.
        _scroll.IsActiveItself = !_scroll.IsActiveItself;
        _equipped.IsActiveItself = !_scroll.IsActiveItself;
    }

    public void TryToBuyBike() => BikeConfirmable.OpenPurchase(Bikes?.GetBikeDataForBike(_currentBike));

    internal void Choose(BikeSelectButton tile)
    {
        SelectBikeWithID(tile.OwnBike);
        if (!CanEquipCurrentBike()) return;
        // The index fits the list because Fill numbers each tile by the count of tiles before it.
        HighLightBikeSelectButtonWithIndex(tile.OwnGarageIndex);
        EquipCurrentBike();
    }

    protected override void OnEnabled()
    {
        if (Bikes is not { } bikes) return;
        Fill(bikes.GetOwnedBikes());
        _currentBike = bikes.CurrentBike;
        // Fill may have kept the old tiles, so their stored flags are brought up to date here.
        foreach (BikeSelectButton tile in _tiles) tile.SetAdAndOwnedImageActivity();
        ShowEquipped();
    }

    protected override void OnDisabled()
    {
        // The row is closed on leaving, so the next visit starts with the ridden bike alone.
        if (_scroll.IsActiveItself) OnChangeBikePressed();
    }

    private void Fill(List<BikeDataSO> owned)
    {
        // The tiles are built anew only when the number of owned bikes has changed.
        if (owned.Count == _countOfBikeSelectButtons) return;
        _countOfBikeSelectButtons = owned.Count;
        foreach (BikeSelectButton tile in _tiles) tile.Destroy();
        _tiles.Clear();
        foreach (BikeDataSO bike in owned)
        {
            var tile = new BikeSelectButton();
            // Without a garage, a press on the tile reaches only this slider.
            tile.SetBikeButton(bike, _tiles.Count, null);
            tile.SetBikeSelectionSlider(this);
            tile.SetAdImageDisabled();
            _tiles.Add(tile);
        }

        _buttons.Children.Add([.. _tiles]);
    }

    private void ShowEquipped()
    {
        // Callers make sure that there is a manager before they come here.
        _equipped.SetBikeButton(Bikes!.GetBikeDataForBike(Bikes.CurrentBike), 0, null);
        HighLightBikeSelectButtonWithIndex(_tiles.FindIndex(tile => tile.OwnBike == Bikes.CurrentBike));
    }
}
