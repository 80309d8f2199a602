using System.Diagnostics;
using System.Numerics;
using System.Text.RegularExpressions;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Tour.Tests;

/// <summary>
/// The game from its start to its end, in its window. The player sees what it shows, and answers with keys and mouse only. Time runs by
/// frames, as fast as the machine can, and few of them are drawn.
/// </summary>
internal sealed partial class Visit : IDisposable
{
    private const float FrameTime = 1f / 60f;
    private const int FramesToAPicture = 300;
    private const float Pace = 44f;
    private const int LookingFrames = 12;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    private readonly Host _host;
    private readonly PlayersHands _hands;
    private readonly BikeHands _wishes = new();
    private BikeController? _bike;
    private RiderRule? _rule;
    private int _frame;

    /// <param name="today">What the game's clock shows.</param>
    public Visit(int width, int height, DateTime today)
    {
        _host = new Host(new HostOptions { Width = width, Height = height });
        _host.Renderer.Quality = Quality.Low;
        _hands = new PlayersHands();
        GameStart.Begin(_host.World);
        DateTimeProvider.OverrideCurrentTime(today);
    }

    /// <param name="mostSeconds">Of the game's time. Other threads and other machines may take longer on a busy one.</param>
    public void RunUntil(string what, Func<bool> isSo, float mostSeconds = 30f)
    {
        var watch = Stopwatch.StartNew();
        for (int left = (int)(mostSeconds / FrameTime); !isSo(); left--)
        {
            if (left <= 0 && watch.Elapsed > Patience) throw new TimeoutException($"{what}: this didn't happen within {mostSeconds} s.");
            if (left <= 0) Thread.Sleep(1);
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

    public void AwaitMenu()
    {
        RunUntil("The menu opens", static () => MainMenuUI.Instance?.GetCurrentState() == MainMenuState.CustomizeBike && LoadingScreenUI.Instance is { IsOn: false });
        RunSeconds(0.5f);
    }

    /// <summary>The first key hurries what still moves, the next one goes on.</summary>
    public void EndCeremony() => RunUntil("The ceremony ends", () =>
    {
        if (RewardCeremonyUI.Instance is not { IsOpen: true }) return true;
        Press("Return");
        RunSeconds(0.5f);
        return false;
    });

    public void Press(string key)
    {
        _hands.Hold(key, true);
        RunFrame();
        _hands.Hold(key, false);
        RunFrame();
    }

    /// <summary>Small letters and digits.</summary>
    public void Write(string text)
    {
        foreach (char letter in text) Press($"{letter}");
    }

    /// <summary>What the player has copied elsewhere.</summary>
    public void Paste(string text)
    {
        _host.World.Application.Clipboard = text;
        _hands.Hold("Control_L", true);
        Press("v");
        _hands.Hold("Control_L", false);
        RunFrame();
    }

    /// <summary>Whoever falls goes on from the last checkpoint.</summary>
    public void RideUntil(string what, Func<bool> isSo) => RunUntil(
        what,
        () =>
        {
            if (isSo())
            {
                Steer(new BikeHands());
                return true;
            }

            if (LevelController.Instance!.PlayerBike is { IsAlive: false }) Press("Return");
            else Ride();
            return false;
        },
        mostSeconds: 240f);

    /// <summary>Gas and lean back, until that goes wrong.</summary>
    public void Crash()
    {
        Steer(new BikeHands { Move = 1f, Lean = -1f });
        RunUntil("The rider falls", static () => LevelController.Instance!.PlayerBike is { IsAlive: false });
        Steer(new BikeHands());
    }

    public void WinRace(int level)
    {
        AwaitLevel(level);
        LevelController run = LevelController.Instance!;
        RideUntil("The rider reaches the goal", () => run.GameState == GameState.GameOver);
        Assert.Equal(GameResult.Victory, run.GameResult);
    }

    /// <summary>Rides as somebody does who knows the level, or soon will: whoever falls comes back at the last checkpoint and has learned of it.</summary>
    /// <param name="onSecond">Called after each second on the way.</param>
    public void RideWell(int level, PaceNotes notes, Action onSecond)
    {
        AwaitLevel(level);
        using var ridden = new RiddenLevel(_host.World, Steer);
        var rider = new LevelRider(ridden, notes);
        int steps = 0;
        ridden.Stepped += () =>
        {
            if (++steps % (int)(1f / Clock.StepTime) == 0) onSecond();
        };
        while (!rider.Ride().IsFinished)
        {
            bool hasIdeas = rider.Learn();
            Steer(new BikeHands());
            if (!hasIdeas) throw new InvalidOperationException($"Level {level} can't be ridden: the rider fails at {ridden.BikePlace.Z:F0} m.");
            RunSeconds(1f);
            Press("Return");
            RunUntil("The rider comes back", static () => LevelController.Instance!.PlayerBike is { IsAlive: true });
        }

        Steer(new BikeHands());
    }

    /// <summary>Steers by what he sees, a frame at a time, with four keys.</summary>
    private void Ride()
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

    /// <summary>
    /// Clicks on these words, or on the button with this icon or name, once it stands still and nothing lies over it. Turns the wheel where it is
    /// out of sight.
    /// </summary>
    /// <param name="which">Where there are several.</param>
    public void Click(string name, int which = 0) => Click(name, () => FindPlace(name, which));

    /// <summary>As <see cref="Click(string, int)"/>, with a finger that stays there for a while.</summary>
    public void Touch(string name, float seconds = 0.05f)
    {
        if (_host.World.Input.Touchscreen is not { } screen) _host.World.Input.Add(screen = new Touchscreen());

        // What rides the bike only says where fingers go.
        Vector2 place = AwaitPlace(name, () => _host.World.Scenes.GetAll<GameOnUIButton>().Find(button => button.Name == name)?.Rect.ScreenArea.Centre ?? FindPlace(name, which: 0));
        _host.World.Input.Queue(InputEvent.Touched(screen, 1, TouchPhase.Began, place));
        RunSeconds(seconds);
        _host.World.Input.Queue(InputEvent.Touched(screen, 1, TouchPhase.Ended, place));
        RunFrame();
    }

    /// <summary>Clicks into the first of such controls.</summary>
    /// <param name="share">Where on it, from its left end to its right one.</param>
    public void Click<T>(float share = 0.5f)
        where T : Control => Click(typeof(T).Name, () =>
    {
        Rectangle area = _host.World.Scenes.GetAll<T>().Find(static each => each.IsInteractableInTree)?.Rect.ScreenArea ?? default;
        return area.Width > 0f ? new Vector2(area.X + area.Width * share, area.Centre.Y) : null;
    });

    public void Scroll(Vector2 place, bool isDown)
    {
        MoveTo(place);
        _hands.TurnWheel(isDown);
        RunFrame();
    }

    public void Close()
    {
        _hands.CloseWindow();
        RunUntil("The game ends", () => _host.World.Application.IsQuitting, mostSeconds: 1f);
    }

    /// <summary>
    /// Looks at what there is, for a moment of real time. Some of it is only read, or photographed, once somebody looks, and what comes while
    /// the game is paused goes by the machine's clock.
    /// </summary>
    public void Look()
    {
        _host.RunFrame(FrameTime);
        for (int left = LookingFrames; left > 0; left--)
        {
            Thread.Sleep((int)(FrameTime * 1000f));
            RunFrame();
        }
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

    private void Click(string name, Func<Vector2?> find)
    {
        MoveTo(AwaitPlace(name, find));
        _hands.HoldMouse(true);
        RunFrame();
        _hands.HoldMouse(false);
        RunFrame();
    }

    private Vector2 AwaitPlace(string name, Func<Vector2?> find)
    {
        Vector2? place = null;
        try
        {
            RunUntil($"\"{name}\" can be clicked", () =>
            {
                Vector2? last = place;
                place = find();
                return place is not null && place == last;
            }, mostSeconds: 10f);
        }
        catch (TimeoutException exception)
        {
            throw new TimeoutException($"{exception.Message} There are: {List()}.", exception);
        }

        return place!.Value;
    }

    private void MoveTo(Vector2 place)
    {
        _hands.MoveTo(new Vector2(place.X, _host.Window.Height - place.Y));
        RunFrame();
    }

    private Vector2? FindPlace(string name, int which)
    {
        List<UIElement> meant = _host.World.Scenes.GetAll<UIElement>().FindAll(element => IsCalled(element, name) && IsSeen(element));
        var found = new List<UIElement>();
        foreach (UIElement element in meant)
        {
            Vector2 place = element.Rect.ScreenArea.Centre;
            UIElement? hit = _host.World.UI.FindAt(place)?.FindListener(PointerEventKind.Clicked);
            if (hit is not { IsInteractableInTree: true } || !(element.IsWithin(hit) || hit.IsWithin(element)) || found.Contains(hit)) continue;
            found.Add(hit);
            if (found.Count > which) return place;
        }

        if (meant.Find(static element => element.GetInParents<ScrollView>() is not null) is { } hidden) ScrollTo(hidden);
        return null;
    }

    private void ScrollTo(UIElement hidden)
    {
        ScrollView view = hidden.GetInParents<ScrollView>()!;
        Rectangle seen = view.Rect.ScreenArea;
        Vector2 way = hidden.Rect.ScreenArea.Centre - seen.Centre;
        bool isAcross = view.Axes == ScrollAxes.Horizontal;
        if (MathF.Abs(isAcross ? way.X : way.Y) > (isAcross ? seen.Width : seen.Height) * 0.4f) Scroll(seen.Centre, isDown: isAcross ? way.X > 0f : way.Y < 0f);
    }

    /// <summary>All that could be clicked, for those who write tours.</summary>
    private string List() => string.Join(", ", _host.World.Scenes.GetAll<Control>().Where(static control => control.IsInteractableInTree).Select(Describe).Distinct());

    private static string Describe(Control control) => control switch
    {
        Button { Text.Length: > 0 } button => Read(button.Text),
        Button button => button.Icon,
        _ => $"{control.Name} ({Read(control.GetInChildren<Label>()?.Text ?? "")})",
    };

    private static bool IsCalled(UIElement element, string name) => element switch
    {
        Label label => Read(label.Text) == name,
        Button button => button.Icon == name || Read(button.Text).StartsWith(name, StringComparison.Ordinal),
        Control => element.Name == name,
        _ => false,
    };

    /// <summary>Words that fade in can't be meant before.</summary>
    private static bool IsSeen(UIElement? element) => element is null || (element.Alpha > 0.9f && IsSeen(element.Parent as UIElement));

    /// <summary>What is read of a text with marks and pictures in it.</summary>
    private static string Read(string text) => text.Contains('<', StringComparison.Ordinal) ? Marks().Replace(text, "").Trim() : text;

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Marks();

    private void RunFrame()
    {
        // While a level loads, other threads work for it: game time must not run ahead of them.
        bool isDrawn = _frame++ % FramesToAPicture == 0 || LoadingScreenUI.Instance is not { IsOn: false };
        if (isDrawn) _host.RunFrame(FrameTime);
        else _host.World.RunFrame(FrameTime);
    }
}
