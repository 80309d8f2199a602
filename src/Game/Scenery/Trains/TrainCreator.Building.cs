using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Trains;

/// <content>Builds track and train.</content>
public sealed partial class TrainCreator
{
    /// <summary>Builds track and train anew.</summary>
    public void Create()
    {
        DestroyMeshes();
        DestroyTrain();
        _line = null;
        var values = new SoundValues(this);
        try
        {
            Build(values);
        }
        catch (Exception exception)
        {
            D.LogError($"The train could not be built to its end: {exception}", this);
        }

        values.Report();
    }

    private void Build(SoundValues values)
    {
        LaidPiece[] pieces = Path.Lay(Transform, values);
        Vector3[] balls = [.. Balls.Children.Select(static ball => ball.Transform.Position)];
        if (pieces.Length == 0 || balls.Length < 2) return;
        if (TrainData is not { } data)
        {
            D.LogError("Nobody says what trains are made of.", this);
            return;
        }

        TrackLine heights = TrackLayout.DrawHeights(balls, Path.SoundBallFrequency);
        TrackSample[] samples = TrackLayout.Lay(pieces, heights, Train.IsLooping);
        _line = new TrackLine([.. samples.Select(static sample => sample.Position)], countsHeights: true);

        IReadOnlyList<ITrackPart> parts = CreateParts(data, values);
        int stretches = TrackBuild.Build(parts, samples, pieces.Sum(static piece => piece.Length));
        for (int i = 0; i < stretches; i++)
        {
            foreach (TrackMesh mesh in parts.SelectMany(static part => part.Meshes)) Show(mesh, mesh.Stretches[i]);
        }

        _train = Train.ToSound(values);
        CreateTrain(data);
    }

    private List<ITrackPart> CreateParts(TrainData data, SoundValues values)
    {
        TrackParameters track = TrackParams.ToSound(values);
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
            Material? material = Ditch.ShouldOverrideMaterial ? Ditch.OverridedMaterial : data.GetDitchMaterial(Ditch.TerrainMaterial);
            parts.Add(new TrackDitch(Ditch.ToSound(values), width, track._BeamHeight, material));
        }

        if (ConcreteStand.CreateConcreteStand)
        {
            Material? material = ConcreteStand.OverridedMaterial ?? data.GetMaterial(ConcreteStand.Material);
            parts.Add(new TrackViaduct(ConcreteStand.ToSound(values), material));
        }

        if (RollerCoaster.CreateRollerCoaster)
        {
            RollerCoasterParameters coaster = RollerCoaster.ToSound(values);
            parts.Add(new TrackCoaster(
                coaster, track._BeamWidth,
                coaster.ShouldOverrideMaterial ? coaster.OverridedMaterial : data.GetMaterial(coaster.Material),
                coaster.ShouldOverrideStandMaterial ? coaster.OverridedStandMaterial : data.GetMaterial(coaster.StandMaterial)));
        }

        return parts;
    }

    private void Show(TrackMesh mesh, Messi stretch)
    {
        if (stretch.Vertices.Count == 0) return;
        stretch.CreateMesh(CreatedStuff, mesh.Name, smooth: true, destroyList: _createdMeshes);
        if (!mesh.HasShadows) stretch.RemoveShadows();
    }
}
