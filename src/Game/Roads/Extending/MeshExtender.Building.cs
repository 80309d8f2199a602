/*
 * Turns the settings into a RunPlan for a build, and lays the spline onto the ground for a bake.
 * Prepare finds the source, plans the bend and then the enabled axes; DetectPath plans its bend
 * from the spline itself and hands it to GroundPath. Both pass their numbers through a SafeNumbers
 * and report it once those are read. FindSource also serves the code that shows the run, which
 * hides the renderer it picks.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Gathers all that a run is built from.</summary>
public sealed partial class MeshExtender
{
    private bool IsAxisEnabled(Axis axis) => axis switch { Axis.X => extendX, Axis.Y => extendY, _ => extendZ };

    private AxisSettings SettingsFor(Axis axis) => axis switch { Axis.X => xAxis, Axis.Y => yAxis, _ => zAxis };

    private int CopiesFor(Axis axis) => axis switch { Axis.X => xCopies, Axis.Y => yCopies, _ => zCopies };

    /// <summary>
    /// Returns the field itself by reference, so an assignment to the result changes the setting.
    /// </summary>
    private ref float SizeOf(Axis axis)
    {
        if (axis == Axis.X) return ref xSize;
        if (axis == Axis.Y) return ref ySize;
        return ref zSize;
    }

    /// <summary>None where there is nothing to build. What was built before stays, unless nothing is to be extended any more.</summary>
    private RunPlan? Prepare()
    {
        if (!IsRunning) return null;
        Axis[] axes = [.. Enum.GetValues<Axis>().Where(IsAxisEnabled)];
        Mesh? source = FindSource(out _);
        // A missing source is named first, even when no axis is enabled either.
        _problem = source is null ? "No source mesh." : axes.Length == 0 ? "No axis enabled — tick Extend X, Y or Z." : null;
        if (axes.Length == 0) ClearResult();
        if (_problem is not null)
        {
            // Before the start the problem is only kept in _problem, not logged.
            if (_isStarted) D.LogError(_problem, this);
            return null;
        }

        var values = new SafeNumbers(this);
        // Planned ahead of the axes, since the bent one takes its length from the path. A bend of
        // null still gives a plan, for a straight run.
        BendPlan? bend = PlanBend(values, followsGround: true);
        // The meshes are copied, so that work on the plan leaves the source's own lists alone.
        // MostBoxes stays null unless the detail is Simple, which means no limit was set.
        var plan = new RunPlan
        {
            Source = source!.CopyTriangles(),
            Axes = [.. axes.Select(axis => PlanAxis(axis, bend, values))],
            Output = output.ToSafe(values),
            Bumps = noise.ToBumps(values),
            Bend = bend,
            ColliderMode = colliderSettings.mode,
            MostBoxes = colliderSettings.boxDetail == BoxClusterDetail.Simple
                ? values.Keep(nameof(colliderSettings.maxBoxes), colliderSettings.maxBoxes, 1, int.MaxValue)
                : null,
            SolidSource = FindSolidSource()?.CopyTriangles(),
            Scale = Transform.Scale,
        };
        values.Report();
        return plan;
    }

    private AxisPlan PlanAxis(Axis axis, BendPlan? bend, SafeNumbers values)
    {
        // Along the bent axis the path's length replaces the size: with a path of 35 m and a zSize
        // of 20, a run bent along z is 35 m long.
        float size = bend?.AxisIndex == (int)axis ? bend.Path.Length : values.Keep($"{axis} size", SizeOf(axis), 0f, LargestSize);
        AxisSettings settings = SettingsFor(axis).ToSafe(values);
        // Unless copies are counted, the setting is not even checked, and 1 is passed on.
        int copies = settings.sizeMode == SizeMode.ByCount ? values.Keep($"{axis} copies", CopiesFor(axis), 1, int.MaxValue) : 1;
        return new AxisPlan(axis, settings, size, copies);
    }

    /// <param name="followsGround">Along the way that was found on the ground, if there is one.</param>
    /// <returns>None for straight runs.</returns>
    private BendPlan? PlanBend(SafeNumbers values, bool followsGround)
    {
        if (!spline.enabled) return null;
        var axis = (Axis)values.Keep(nameof(spline.axis), (int)spline.axis, 0, 2);
        if (!IsAxisEnabled(axis))
        {
            D.LogError($"Not bent — the spline's Axis is {axis}, which is not being extended.", this);
            return null;
        }

        // Only a warning: the run is still bent, along the spline as it was drawn.
        if (followsGround && detection.enabled && !SplinePath.IsUsable(detectedPath))
            D.LogWarning("It follows its spline as it is, since \"forge bake\" has not found the ground yet.", this);
        // The detected path is already in the object's own space, hence the identity matrix.
        Spline? line = followsGround && detection.enabled && SplinePath.IsUsable(detectedPath)
            ? detectedPath.Through(Matrix4x4.Identity)
            : SplinePath.FindSpline(this, spline.container, spline.levelPathRange);
        if (!SplinePath.IsUsable(line))
        {
            D.LogError("Not bent — the spline needs at least two knots and some length.", this);
            return null;
        }

        float offset = values.Keep(nameof(spline.offset), spline.offset, -LargestSize, LargestSize);
        int subdivision = values.Keep(nameof(spline.subdivision), spline.subdivision, 0, 16);
        return new BendPlan(new SplinePath(line, spline.yRotationOnly), (int)axis, offset, subdivision);
    }

    /// <summary>
    /// Gives the spline as it lies on the ground, or null when there is no bend to lay or no ground
    /// was found.
    /// </summary>
    private Spline? DetectPath()
    {
        var values = new SafeNumbers(this);
        float spacing = values.Keep(nameof(detection.sampleSpacing), detection.sampleSpacing, 0.05f, LargestSize);
        float reach = values.Keep(nameof(detection.searchDistance), detection.searchDistance, 0.01f, LargestSize);
        // Starts from the drawn spline; with followsGround, a second bake would lay the result of
        // the first one instead.
        BendPlan? bend = PlanBend(values, followsGround: false);
        // Reported before the way out below, so that changed numbers are told even when there is
        // no bend.
        values.Report();
        if (bend is null) return null;

        var search = new GroundSearch(Object, detection.onlyDetect);
        Func<Vector3, Vector3, Vector3?> find = detection.mode == DetectionMode.Meshes ? search.FindSeen : search.FindSolid;
        Spline? path = GroundPath.Lay(bend, spacing, reach, FindGround);
        if (path is null) D.LogError("There is no ground above or below its spline, so it stays where the spline is.", this);
        return path;

        // GroundPath works in the object's own space and GroundSearch in the world's, so points
        // are converted on the way in and back on the way out.
        Vector3? FindGround(Vector3 from, Vector3 to) =>
            find(Transform.ToWorldPoint(from), Transform.ToWorldPoint(to)) is { } ground ? Transform.ToLocalPoint(ground) : null;
    }

    /// <summary>The mesh to repeat, and who shows it, if anybody does.</summary>
    private Mesh? FindSource(out MeshRenderer? renderer)
    {
        List<MeshRenderer> sources = Object.GetAllInChildren<MeshRenderer>(includeInactive: true).FindAll(IsSource);
        // With a sourceMesh set, a renderer that is enabled comes first. The one hidden by this
        // extender counts as enabled, or a rebuild could pick another one. Failing both, the first
        // match is taken.
        renderer = sources.Find(shown => sourceMesh is null || shown.IsEnabled || shown == _hiddenSourceRenderer) ?? sources.FirstOrDefault();
        // A sourceMesh that no renderer shows can still be extended; renderer is null then.
        Mesh? source = sourceMesh ?? renderer?.Mesh;
        return source is { IsDestroyed: false, Vertices.Count: > 0 } ? source : null;

        // The generated child is left out, or a rebuild could take its own result for the source.
        bool IsSource(MeshRenderer shown) => shown.Object.Name != GENERATED_CHILD_NAME && shown.Mesh is { IsDestroyed: false } mesh
            && (sourceMesh is null || mesh == sourceMesh);
    }

    /// <summary>
    /// Null stands for no separate shape: None and Box need none, and otherwise the render mesh is
    /// used.
    /// </summary>
    private Mesh? FindSolidSource()
    {
        if (colliderSettings.source == ColliderSource.RenderMesh || colliderSettings.mode is ColliderMode.None or ColliderMode.Box) return null;
        if (colliderSettings.collisionMesh is { IsDestroyed: false } mesh) return mesh;
        D.LogWarning($"{nameof(MeshExtender)}: Collision Mesh is empty, falling back to the render mesh.", this);
        return null;
    }
}
