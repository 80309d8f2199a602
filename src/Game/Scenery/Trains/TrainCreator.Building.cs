/*
 * Builds the track's meshes and then the train that runs on them. Plan reads settings and scene
 * into locals and returns a function that does the heavy work from these alone; Show then swaps
 * the result in. Create runs all three steps in one go. Plan also sets the numbers that the train
 * runs by, and Show sets the line that vehicles are placed on, so both have to be done before
 * CreateTrain.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

/// <content>Builds track and train.</content>
public sealed partial class TrainCreator
{
    /// <summary>Builds track and train anew, at once.</summary>
    public void Create() => Show(Plan()());

    /// <summary>Reads all that the track depends on. What it returns works it out on any thread; nothing where there is none to build.</summary>
    private Func<TrackWork?> Plan()
    {
        var values = new SafeNumbers(this);
        LaidPiece[] pieces = Path.Lay(Transform, values);
        Vector3[] balls = [.. Balls.Children.Select(static ball => ball.Transform.Position)];
        // Pieces without length are already left out, so a track made only of such pieces ends
        // here too.
        if (pieces.Length == 0 || balls.Length < 2)
        {
            values.Report();
            return static () => null;
        }

        if (TrainData is not { } data)
        {
            D.LogError("Nobody says what trains are made of.", this);
            return static () => null;
        }

        // Parts gather vertices and remember their last cuts, so each plan makes new ones and its
        // function is good for one run.
        List<ITrackPart> parts = CreateParts(data, values);
        _train = Train.ToSafe(values);
        (float ballFrequency, bool isLooping) = (Path.KeepBallFrequency(values), Train.IsLooping);
        // Comes after the last number is kept, so that those of the parts and the train are in the
        // report as well.
        values.Report();
        return () =>
        {
            TrackSample[] samples = TrackLayout.Lay(pieces, TrackLayout.DrawHeights(balls, ballFrequency), isLooping);
            var line = new TrackLine([.. samples.Select(static sample => sample.Position)], countsHeights: true);
            return new TrackWork(line, parts, TrackBuild.Build(parts, samples, pieces.Sum(static piece => piece.Length)));
        };
    }

    /// <summary>Puts track and train in the place of what was there. Levels don't wait for what goes wrong.</summary>
    private void Show(TrackWork? work)
    {
        // Vehicles go before the line changes: without work the line is null, and only an empty
        // list of vehicles keeps Run and PutCars from using it.
        DestroyTrain();
        _line = work?.Line;
        try
        {
            _built.Renew(CreatedStuff, () => ShowTrack(work));
            if (work is not null && TrainData is { } data) CreateTrain(data, isFirst: true);
        }
        catch (Exception exception)
        {
            D.LogError($"The train could not be built to its end: {exception}", this);
        }

        // Set after a failure too, and where there was nothing to build.
        IsCreated = true;
    }

    private void ShowTrack(TrackWork? work)
    {
        // Without work the bound is null, the comparison is false and nothing is shown.
        for (int i = 0; i < work?.Stretches; i++)
        {
            foreach (TrackMesh mesh in work.Parts.SelectMany(static part => part.Meshes)) Show(mesh, mesh.Stretches[i]);
        }
    }

    private List<ITrackPart> CreateParts(TrainData data, SafeNumbers values)
    {
        TrackParameters track = TrackParams.ToSafe(values);
        float width = values.Keep(nameof(data.TrainWidths), data.GetWidht(Train.TrainType), 0f, 100f);
        var parts = new List<ITrackPart>
        {
            new TrackRails(
                track, width,
                track.OverridedTrackMaterial ?? data.GetMaterial(track.TrackMaterial),
                track.OverridedBeamMaterial ?? data.GetMaterial(track.BeamMaterial)),
        };

        if (Ditch.CreateDitch)
        {
            // Here the switch decides, so an override that is left empty gives no material; the
            // viaduct below falls back to the data's material instead.
            Material? material = Ditch.ShouldOverrideMaterial ? Ditch.OverridedMaterial : data.GetDitchMaterial(Ditch.TerrainMaterial);
            parts.Add(new TrackDitch(Ditch.ToSafe(values), width, track._BeamHeight, material));
        }

        if (ConcreteStand.CreateConcreteStand)
        {
            Material? material = ConcreteStand.OverridedMaterial ?? data.GetMaterial(ConcreteStand.Material);
            parts.Add(new TrackViaduct(ConcreteStand.ToSafe(values), material));
        }

        if (RollerCoaster.CreateRollerCoaster)
        {
            RollerCoasterParameters coaster = RollerCoaster.ToSafe(values);
            parts.Add(new TrackCoaster(
                coaster, track._BeamWidth,
                coaster.ShouldOverrideMaterial ? coaster.OverridedMaterial : data.GetMaterial(coaster.Material),
                coaster.ShouldOverrideStandMaterial ? coaster.OverridedStandMaterial : data.GetMaterial(coaster.StandMaterial)));
        }

        return parts;
    }

    private void Show(TrackMesh mesh, Messi stretch)
    {
        // A part may have added nothing along this stretch, for example where pillars stand far
        // apart.
        if (stretch.Vertices.Count == 0) return;
        stretch.CreateMesh(CreatedStuff, mesh.Name, smooth: true, destroyList: _built.Meshes);
        if (!mesh.HasShadows) stretch.RemoveShadows();
    }
}
