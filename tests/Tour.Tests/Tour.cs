using System.Globalization;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Saves;
using Korvalo.Game.Shell;

namespace Korvalo.Tour.Tests;

/// <summary>
/// A way through the game with keys, mouse, fingers and gamepad, and a picture of each stop. Code may prepare the save before and look at it
/// afterwards. KORVALO_TOUR names the folder for the pictures, KORVALO_TOUR_SIZE their size, such as "1920x1080".
/// </summary>
public abstract class Tour : IDisposable
{
    private readonly string _player = Directory.CreateTempSubdirectory("korvalo-tour-").FullName;
    private readonly string _pictures;
    private readonly string _failure;
    private Visit? _visit;
    private string _lastPicture = "the start";
    private int _pictureCount;

    protected Tour()
    {
        string all = Environment.GetEnvironmentVariable("KORVALO_TOUR") is { Length: > 0 } folder ? folder : "tour";
        _pictures = Path.GetFullPath(Path.Combine(all, GetType().Name));
        _failure = Path.Combine(_pictures, "failed.png");
        if (Directory.Exists(_pictures)) Directory.Delete(_pictures, recursive: true);
        Directory.CreateDirectory(_pictures);
        DataFolder.Path = _player;
    }

    /// <summary>What the game's clock shows. By itself no season is on, so that nobody is asked or given anything because of the date.</summary>
    protected DateTime Today { get; init; } = new(2026, 5, 20, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The game that the player has open.</summary>
    private protected Visit Visit => _visit ?? throw new InvalidOperationException("The game isn't open.");

    public virtual void Dispose() => Directory.Delete(_player, recursive: true);

    /// <summary>Lets the player have played before.</summary>
    protected void Prepare(Action reach) => Career.Write(_player, Today, reach);

    /// <summary>Starts the game, and ends it as players do.</summary>
    /// <param name="isUpright">On a phone held upright.</param>
    protected void Play(Action play, bool isUpright = false)
    {
        LogService.ClearAll();
        int[] size = [.. (Environment.GetEnvironmentVariable("KORVALO_TOUR_SIZE") is { Length: > 0 } wanted ? wanted : "1280x720")
            .Split('x').Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
        using (_visit = isUpright ? new Visit(size[1], size[0], Today) : new Visit(size[0], size[1], Today))
        {
            try
            {
                play();
                Assert.Empty(LogService.Logs.Select(static entry => entry.message));
                _visit.Close();
            }
            catch (Exception exception)
            {
                _visit.SavePicture(_failure);
                throw new InvalidOperationException($"The tour ended after \"{_lastPicture}\", see {_failure}. {exception.Message}", exception);
            }
        }
    }

    protected void Click(string name, int which = 0) => Visit.Click(name, which);

    protected void Press(string key) => Visit.Press(key);

    protected void Await(string what, Func<bool> isSo) => Visit.RunUntil(what, isSo);

    /// <summary>Beats whom the versus screen shows, and goes on to where the race was begun.</summary>
    protected void WinAgainstRival(int level)
    {
        Show("versus", after: 2f);
        Click("Play");
        Visit.WinRace(level);
        Show("goal", after: 2f);
        Click("Continue");
        Show("victory", after: 3f);
        Click("Continue");
    }

    /// <summary>Takes a picture once all that moves in has arrived.</summary>
    protected void Show(string name, float after = 1.2f)
    {
        Visit.RunSeconds(after * 0.5f);
        Visit.Look();
        Visit.RunSeconds(after * 0.5f);
        Photograph(name);
    }

    /// <summary>Takes a picture of this very moment, as of a ride that must not stand still for it.</summary>
    protected void Photograph(string name)
    {
        Visit.SavePicture(Path.Combine(_pictures, $"{++_pictureCount:00} {name}.png"));
        _lastPicture = name;
    }
}
