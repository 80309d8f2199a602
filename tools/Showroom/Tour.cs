/*
 * Shows one exhibit at a time, each in a new Host that runs until its application quits. Begin
 * repeats Show for as long as a run ends through GoOn, which ReadKeys calls and which sets the
 * next place and _goesOn before it quits. A run that ends otherwise, as with Escape, leaves
 * _goesOn false and ends the tour.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom;

/// <summary>Leads from exhibit to exhibit, each in a world of its own.</summary>
internal sealed class Tour(Exhibit[] exhibits, ShowroomOptions options)
{
    private int _place;
    private int _nextStep;
    private bool _goesOn;

    public void Begin(int place)
    {
        _place = place;
        do
        {
            _goesOn = false;
            // Makes a new instance of the same type, so that nothing an exhibit keeps in its own
            // fields carries over; the type needs a public parameterless constructor.
            Show((Exhibit)Activator.CreateInstance(exhibits[_place].GetType())!);
        }
        while (_goesOn);
    }

    private void Show(Exhibit exhibit)
    {
        var hostOptions = new HostOptions { Title = exhibit.Name, Width = options.Width, Height = options.Height, HasDebugOverlay = true };

        // Preferences are read before an exhibit can say whose they are, and must not be the developer's own.
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        using var host = new Host(hostOptions);
        if (options.Quality is { } quality) host.Renderer.Quality = quality;
        GameWorld.Enter(host.World);
        exhibit.Open(host);
        // Must be zero before ShowTitle uses it, as an index left from a longer list of steps
        // could lie past the end of this one.
        _nextStep = 0;
        ShowTitle(host, exhibit);
        host.World.BeforeFrameCalls += () => ReadKeys(host, exhibit);
        host.Run();
    }

    private void ReadKeys(Host host, Exhibit exhibit)
    {
        if (LiveCode.TakeChange()) GoOn(host, 0);
        // When an exhibit uses the keyboard itself, the tour takes keys only while Ctrl is held.
        if (host.World.Input.Keyboard is not { } keys || (exhibit.UsesKeyboard && !keys.Ctrl.IsHeld)) return;
        if (keys[Key.RightArrow].WentDown) GoOn(host, 1);
        if (keys[Key.LeftArrow].WentDown) GoOn(host, -1);
        if (keys[Key.Escape].WentDown) host.World.Application.Quit();
        if (keys[Key.Space].WentDown && exhibit.Steps.Count > 0)
        {
            exhibit.Steps[_nextStep].Act();
            _nextStep = (_nextStep + 1) % exhibit.Steps.Count;
            ShowTitle(host, exhibit);
        }
    }

    private void GoOn(Host host, int places)
    {
        // Adding the length keeps the sum from going negative: with 5 exhibits, one to the left of
        // 0 is (0 - 1 + 5) % 5 = 4.
        _place = (_place + places + exhibits.Length) % exhibits.Length;
        _goesOn = true;
        host.World.Application.Quit();
    }

    private void ShowTitle(Host host, Exhibit exhibit) =>
        host.Window.Title = exhibit.Steps.Count > 0 ? $"{exhibit.Name} - space: {exhibit.Steps[_nextStep].Name}" : exhibit.Name;
}
