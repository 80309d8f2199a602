/*
 * Opens the exhibits one after another, each in a hidden host and a data folder of its own, and
 * gathers what goes wrong as text. Look performs each step, lets frames pass and asks the step
 * whether it is shown. Faults are collected rather than thrown, so one run reports those of all
 * the exhibits it opens.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;
using Korvalo.Showroom;
using Korvalo.Showroom.Exhibits;

namespace Korvalo.Tour.Tests;

/// <summary>Opens all that the showroom shows, and leads it through its steps. The other tours ride, so what needs a whole game is left to them.</summary>
public sealed class ShowroomTour
{
    private const float FrameTime = 1f / 60f;
    private const int FramesToAStep = 20;

    [ScreenFact]
    public void EverythingIsShownAsItIsMeant()
    {
        string[] faults = [.. Exhibit.FindAll().Where(static exhibit => exhibit is not (RidingExhibit or GhostExhibit)).SelectMany(Look)];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    private static List<string> Look(Exhibit exhibit)
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        using var host = new Host(new HostOptions { IsHidden = true, IsStepped = true, Width = 320, Height = 180 });
        GameWorld.Enter(host.World);
        // The log is shared, so it is emptied first: what is in it at the end counts as this
        // exhibit's fault.
        LogService.ClearAll();
        var faults = new List<string>();
        try
        {
            exhibit.Open(host);
            RunFrames();
            foreach (ExhibitStep step in exhibit.Steps)
            {
                step.Act();
                RunFrames();
                if (!step.IsShown()) faults.Add($"{exhibit.Name} doesn't show \"{step.Name}\".");
            }
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            faults.Add($"{exhibit.Name}: {exception}");
        }

        faults.AddRange(LogService.Logs.Select(entry => $"{exhibit.Name} logs: {entry.message}"));
        return faults;

        void RunFrames()
        {
            // Counting from 1 gives 19 frames of the world alone; the host runs the 20th, a third
            // of a second in all.
            for (int i = 1; i < FramesToAStep; i++) host.World.RunFrame(FrameTime);
            host.RunFrame(FrameTime);
        }
    }
}
