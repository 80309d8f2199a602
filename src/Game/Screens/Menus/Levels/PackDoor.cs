/*
 * Draws a card that opens the Brasshaven levels and shows the stars won there. Refresh works out
 * the picture, colours, star count and lock from the player's progress, and Paint only draws what
 * it left behind, so the owner has to call Refresh before showing the card and after progress
 * changes.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online;
using static Korvalo.Game.Data.Catalogue.LevelPackManager;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>A card among those of the levels that leads to Brasshaven. Friends can't be challenged there.</summary>
internal sealed class PackDoor : Control
{
    private const float PictureHeight = 146f;

    private static readonly TextStyle Names = new() { Size = 30f, Weight = 900, LineHeight = 1.2f, Spacing = -0.02f, Wraps = false, Alignment = TextAlignment.Centre };
    private static readonly TextStyle Notes = new() { Size = 24f, Weight = 700, LineHeight = 1.2f, Wraps = false, Alignment = TextAlignment.Centre };

    private readonly LevelPicture _picture;
    private readonly Label _name = new("Brasshaven", Names) { Place = Place.AlongBottom(36f, 38f, 4f, 16f) };
    private readonly Label _note = new("", Notes) { Place = Place.AlongBottom(31f, 9f, 0f, 24f) };
    private bool _isLocked;

    public PackDoor(LevelPictures pictures)
        : base("Brasshaven")
    {
        _picture = new LevelPicture(pictures);
        Place = Place.Fill();
        FocusCorners = new Vector4(LevelCard.Corner);
        FocusLean = Surfaces.Lean;
        Clicked = static () => MainMenuUI.Instance?.OpenExtremeLevels();
        Children.Add([_name, _note]);
    }

    /// <summary>The focus has come here.</summary>
    public Action? Focused { get; init; }

    /// <summary>Looks again how far the player is.</summary>
    public void Refresh()
    {
        LevelData[] levels = Array.FindAll(GetLevelPackData(LevelPack.Brasshaven), static level => !level.IsMissing);
        // With no levels to show, the picture stays as it was.
        if (levels.Length > 0) _picture.Show(levels[0]);
        // Only a challenge to a friend turns clicks off. A card that is locked because the mode
        // isn't open yet still leads to its page.
        IsInteractable = !LevelScreens.IsForFriend;
        _isLocked = LevelScreens.IsForFriend || !GameModeUnlock.IsGameModeOpen(GameType.Brasshaven);
        _name.Colour = _isLocked ? LevelCard.LockedText : Colour.White;
        _note.Colour = _isLocked ? LevelCard.LockedText : Palette.Sun;
        // Each level gives up to three stars: 20 stars in 12 levels read 20/36.
        _note.Text = _isLocked ? "" : $"<sprite name=Star> {levels.Sum(static level => level.GetStars())}/{3 * levels.Length}";
    }

    protected override void OnSelectionChanged(bool isSelected)
    {
        base.OnSelectionChanged(isSelected);
        // Tells of gaining the focus only, not of losing it.
        if (isSelected) Focused?.Invoke();
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        new LevelCard(_picture, PictureHeight) { IsHovered = IsHovered, IsPressed = IsPressed, Lockedness = _isLocked ? 1f : 0f }.Paint(painter, area);
        // Painted after the card, or the card would cover it.
        if (_isLocked) LevelCard.PaintLock(painter, new Vector2(area.Centre.X, area.Top - 46f), 56f);
        base.Paint(painter);
    }
}
