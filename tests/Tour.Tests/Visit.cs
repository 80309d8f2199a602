using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Tour.Tests;

/// <summary>
/// The game from its start to its end, in its window. The player sees what it shows, and answers with keys and mouse only. Time runs by
/// frames, as fast as the machine can, and few of them are drawn.
/// </summary>
internal sealed class Visit : IDisposable
{
    private const float FrameTime = 1f / 60f;
    private const int FramesToAPicture = 30;
    private const float Pace = 44f;

    private readonly Host _host;
    private readonly PlayersHands _hands;
    private readonly BikeHands _wishes = new();
    private BikeController? _bike;
    private RiderRule? _rule;
    private int _frame;

    public Visit(int width, int height)
    {
        _host = new Host(new HostOptions { Width = width, Height = height });
        _host.Renderer.Quality = Quality.Low;
        _hands = new PlayersHands();
        GameStart.Begin(_host.World);
    }

    /// <param name="mostSeconds">Of the game's time.</param>
    public void RunUntil(string what, Func<bool> isSo, float mostSeconds = 30f)
    {
        for (int left = (int)(mostSeconds / FrameTime); !isSo(); left--)
        {
            if (left <= 0) throw new TimeoutException($"{what}: this didn't happen within {mostSeconds} s.");
            RunFrame();
        }
    }

    public void RunSeconds(float seconds)
    {
        for (int left = (int)(seconds / FrameTime); left > 0; left--) RunFrame();
    }

    public void AwaitLevel(int id)
    {
        RunUntil($"Level {id} opens", () => SceneController.Instance is { IsReady: true } && LoadingScreenUI.Instance is { IsOn: false }
            && LevelController.Instance is { PlayerBike: not null } run && run.LevelID == id, mostSeconds: 120f);
        RunSeconds(1f);
    }

    public void Press(string key)
    {
        _hands.Hold(key, true);
        RunFrame();
        _hands.Hold(key, false);
        RunFrame();
    }

    /// <summary>Steers by what he sees, a frame at a time, with four keys.</summary>
    public void Ride()
    {
        if (LevelController.Instance?.PlayerBike is not { IsAlive: true } bike) return;
        if (bike != _bike) (_bike, _rule) = (bike, new RiderRule(bike, _wishes) { WantedSpeed = Pace });
        _rule!.Act();
        Steer(_wishes);
    }

    public void Steer(BikeHands wishes)
    {
        _hands.Hold("w", wishes.IsPressingGas);
        _hands.Hold("s", wishes.IsPressingBrake);
        _hands.Hold("a", wishes.IsPressingFlipBackward);
        _hands.Hold("d", wishes.IsPressingFlipForward);
    }

    /// <summary>Clicks on a button with this text or icon.</summary>
    public void Click(string name) => Click<Button>(name, button => button.Text == name || button.Icon == name);

    /// <summary>Clicks into the first of the controls that are meant, once it stands still and nothing lies over it.</summary>
    /// <param name="share">Where on it, from its left end to its right one.</param>
    public void Click<T>(string name, Func<T, bool> isMeant, float share = 0.5f)
        where T : Control
    {
        Vector2 place = default;
        RunUntil($"\"{name}\" can be clicked", () =>
        {
            T? control = _host.World.Scenes.GetAll<T>().Find(each => each.IsInteractableInTree && isMeant(each));
            if (control is null) return false;
            Rectangle area = control.Rect.ScreenArea;
            Vector2 last = place;
            place = new Vector2(area.X + area.Width * share, area.Centre.Y);
            return place == last && _host.World.UI.FindAt(place) is { } found && found.IsWithin(control);
        });
        _hands.MoveTo(new Vector2(place.X, _host.Window.Height - place.Y));
        RunFrame();
        _hands.HoldMouse(true);
        RunFrame();
        _hands.HoldMouse(false);
        RunFrame();
    }

    public void Close()
    {
        _hands.CloseWindow();
        RunUntil("The game ends", () => _host.World.Application.IsQuitting, mostSeconds: 1f);
    }

    public void SavePicture(string path)
    {
        _host.Renderer.Quality = Quality.High;
        _host.SavePicture(path, _host.Window.Width, _host.Window.Height);
        _host.Renderer.Quality = Quality.Low;
    }

    public void Dispose()
    {
        _hands.Dispose();
        _host.Dispose();
        GameWorld.Leave();
    }

    private void RunFrame()
    {
        // While a level loads, other threads work for it: game time must not run ahead of them.
        bool isDrawn = _frame++ % FramesToAPicture == 0 || LoadingScreenUI.Instance is not { IsOn: false };
        if (isDrawn) _host.RunFrame(FrameTime);
        else _host.World.RunFrame(FrameTime);
    }
}
