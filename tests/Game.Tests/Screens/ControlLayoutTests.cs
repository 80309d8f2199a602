/*
 * Moves, resizes, saves and restores the touch controls of the in-game display while its edit mode
 * is on. The constructor builds the input, the save, a level controller in edit mode and the page,
 * then lets frames pass so that the controls have places on the screen. The layout being edited is
 * static state of InGameUIPostitionController, so the tests change it through the mouse, the
 * editor's buttons or the save, and read it back with GetPosition, GetSize and GetAlpha.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.InGame.Layout;
using Korvalo.Game.Shell.Input;
using static Korvalo.Game.Screens.InGame.Layout.InGameUIPostitionController;

namespace Korvalo.Game.Tests.Screens;

public sealed class ControlLayoutTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly LocalDataManager _save;
    private readonly InGameUIController _pages = new();
    private readonly InGameUI_On _display = new();
    private readonly Mouse _mouse = new();

    public ControlLayoutTests()
    {
        _game.World.Input.Add(_mouse);
        _game.Add(new InputManager());
        _game.Add(new PopupController());
        _save = _game.Add(new LocalDataManager());
        _save.LoadImmediate();
        _game.Add(new LevelController()).IsEditUIModeOn = true;
        _game.Scene.Add(new SceneObject("pages") { Components = { _display, _pages } });
        _game.RunFrames();
        _pages.Switch<InGameUI_On>();
        _display.RunLevelStartGracePeriod(isImmediate: true);
        _game.RunFrames(2);
    }

    private LayoutEditor Editor => _display.Object.GetInChildren<LayoutEditor>()!;

    /// <summary>
    /// A control has two parts of the same input type, the picture and its hit box. This is the
    /// picture, and Single fails if there isn't exactly one.
    /// </summary>
    private DraggableResizableUI Gas => _display.Object.GetAllInChildren<DraggableResizableUI>().Single(static part => part is { InputType: InputType.Gas, IsHitBox: false });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ADraggedControlStaysWhereItWasLeftOnceThatIsSaved()
    {
        // On the screen of 1280 by 720 this is a tenth of the width and a tenth of the height.
        Vector2 from = Gas.Rect.ScreenArea.Centre, way = new(-128f, 72f);
        Drag(from, way);
        Assert.Equal(from + way, Gas.Rect.ScreenArea.Centre, (a, b) => Vector2.Distance(a, b) < 1.5f);
        // The picture was dragged, and the hit box has to go with it, or touches would land beside
        // what is seen.
        Assert.Equal(GetPosition(InputType.Gas, isHitbox: false), GetPosition(InputType.Gas, isHitbox: true));
        Assert.True(HaveChangesBeenMade());

        Editor.SaveEditButtonClicked();
        Assert.False(HaveChangesBeenMade());
        // Going back to the default is itself an unsaved change. Showing the page again drops it
        // and brings back the saved place.
        Editor.DefaultEditButtonClicked();
        Assert.True(HaveChangesBeenMade());
        _pages.Switch<InGameUI_On>();
        Assert.Equal(from + way, Gas.Rect.ScreenArea.Centre, (a, b) => Vector2.Distance(a, b) < 1.5f);
    }

    [Fact]
    public void OnAPhoneHeldUprightControlsFitThumbsAndCanBeDraggedToo()
    {
        // The screen is now taller than wide, so the controls need a few frames to be laid out
        // anew before they are measured.
        _game.World.Application.Screen.Set(720, 1280);
        _game.RunFrames(3);
        List<DraggableResizableUI> parts = _display.Object.GetAllInChildren<DraggableResizableUI>();
        foreach (DraggableResizableUI part in parts.Where(static part => !part.IsHitBox))
        {
            Assert.True(part.GetInChildren<GameOnUIButton>()!.Rect.ScreenArea.Size.X > 95f);
            // Exactly one hit box may lie under the middle of a picture, and it must be of the
            // same input; overlapping boxes would press two controls at once.
            DraggableResizableUI[] under = [.. parts.Where(other => other.IsHitBox && other.Rect.ScreenArea.Contains(part.Rect.ScreenArea.Centre))];
            Assert.Equal(part.InputType, Assert.Single(under).InputType);
        }

        Vector2 from = Gas.Rect.ScreenArea.Centre, way = new(-128f, -72f);
        Drag(from, way);
        Assert.Equal(from + way, Gas.Rect.ScreenArea.Centre, (a, b) => Vector2.Distance(a, b) < 1.5f);
    }

    [Fact]
    public void NoControlCanBeLostBeyondTheScreen()
    {
        // The way down is far longer than the room below the control, so the drag ends well
        // outside the screen.
        Drag(Gas.Rect.ScreenArea.Centre, new Vector2(119f, -600f));
        Vector2 middle = Gas.Rect.ScreenArea.Centre, screen = new(1280f, 720f);
        // Clamping changes nothing if the point is already inside, here with one pixel to spare on
        // each side.
        Assert.Equal(Vector2.Clamp(middle, -Vector2.One, screen + Vector2.One), middle);
    }

    [Fact]
    public void TheSettingsShowTheSizeThatAControlHasAgain()
    {
        // The slider works in percent and acts on the gas control without it being picked first:
        // 280 becomes a size of 2.8.
        Slider size = Editor.GetAllInChildren<Slider>()[0];
        float usual = size.Value;
        size.Value = 280f;
        Assert.Equal(2.8f, GetSize(InputType.Gas));
        Editor.DefaultEditButtonClicked();
        Assert.Equal((usual, usual / 100f), (size.Value, GetSize(InputType.Gas)));
    }

    [Fact]
    public void TheSettingsMakeWayForAControlThatIsLeftBelowThem()
    {
        // The way is the distance between the two centres, which drops the control right in the
        // middle of the settings.
        Drag(Gas.Rect.ScreenArea.Centre, Editor.Rect.ScreenArea.Centre - Gas.Rect.ScreenArea.Centre);
        _game.RunFrames(2);
        Assert.False(Editor.Rect.ScreenArea.Contains(Gas.Rect.ScreenArea.Centre));
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("[null,null,null,null,null]")]
    [InlineData("{\"Type\":0}")]
    public void ALayoutThatCannotBeReadIsThatOfTheGame(string stored)
    {
        // An empty list, a list of nulls and an object in place of a list all have to end in the
        // default layout, whose gas control starts at (0.85, 0.02).
        _save.InGameUIPositions = stored;
        SetToSavedValues();
        Assert.Equal(new Vector2(0.85f, 0.02f), GetPosition(InputType.Gas, isHitbox: false).Min);
    }

    [Fact]
    public void ALayoutFromElsewhereIsReadWhateverElseItHolds()
    {
        // The nested "normalized" has an x and y of its own. They must not replace the outer ones:
        // 0.25 is expected, not 0.4.
        const string Point = "{\"x\":0.25,\"y\":0.5,\"normalized\":{\"x\":0.4,\"y\":0.9,\"magnitude\":1.0},\"magnitude\":0.56,\"sqrMagnitude\":0.31}";
        string control = $"{{\"Type\":4,\"ImageMin\":{Point},\"ImageMax\":{Point},\"ImagePivot\":{Point},\"HitboxMin\":{Point},\"HitboxMax\":{Point},\"Size\":900.0,\"Alpha\":40.0}}";
        _save.InGameUIPositions = $"[{string.Join(',', Enumerable.Repeat(control, 5))}]";
        SetToSavedValues();
        // Size and alpha are stored in percent. The alpha of 40 becomes 0.4, while the size of 900
        // would be 9 and is held at 3.
        Assert.Equal((new Vector2(0.25f, 0.5f), 3f, 0.4f), (GetPosition(InputType.Brake, isHitbox: true).Min, GetSize(InputType.Brake), GetAlpha(InputType.Brake)));
    }

    private void Drag(Vector2 from, Vector2 way)
    {
        // The mouse hovers, presses, moves half the way, moves the rest and lets go. The button
        // goes down at the starting point, so that the control there is the one caught, and frames
        // pass after each step so that the move is seen as a drag.
        foreach ((Vector2 place, float press) in ((Vector2, float)[])[(from, 0f), (from, 1f), (from + way * 0.5f, 1f), (from + way, 1f), (from + way, 0f)])
        {
            _game.World.Input.Queue(InputEvent.Changed(_mouse.Position, place));
            _game.World.Input.Queue(InputEvent.Changed(_mouse.LeftButton, press));
            _game.RunFrames(2);
        }
    }
}
