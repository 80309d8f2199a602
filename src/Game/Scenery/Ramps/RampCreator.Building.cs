/*
 * Turns the ramp's parameters into visible parts, colliders and a level-of-detail group below the
 * ramp's own object. CreateRamp runs BuildParts through _built.Renew; that makes _plan, has
 * RampBuild work out the geometry and gives the finished pieces to Show. ShowDeck also adds what
 * wheels roll on, and AddLoop sorts those boxes where the ramp is a loop. Show gathers drawables
 * in culledLodRenderers, which CullSmall reads, so culling has to come after the build.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>Turns what was built into objects.</summary>
public sealed partial class RampCreator
{
    /// <summary>Metres. Smaller ramps are always shown.</summary>
    private const float SmallestCulledRamp = 10f;

    /// <summary>For ramps that nobody gives a material.</summary>
    private static readonly Material Plain = new() { Name = "plain" };

    private readonly List<Drawable> culledLodRenderers = [];

    public bool ShouldUseLOD => LODParameters.ShouldUseLOD && RampSize > SmallestCulledRamp;

    /// <summary>Builds the ramp anew.</summary>
    /// <param name="shouldRaycastLegs">
    /// Measures first how far the ground is, and keeps the lengths of the legs among the parameters: for tools that save the level.
    /// </param>
    public void CreateRamp(bool shouldRaycastLegs = false)
    {
        try
        {
            // Show appends to this list, so drawables of the last build would otherwise land in
            // the detail group again.
            culledLodRenderers.Clear();
            // FindTrack shifts the route's points by the ramp's position but does not turn them,
            // so they fit the ramp's own space only while it has no rotation.
            if (FollowsPath) Transform.Rotation = Quaternion.Identity;
            _built.Renew(Object, () => BuildParts(shouldRaycastLegs && SupportBeamParams.AutoRaycastLength));
            CullSmall();
            FindPlaceOnRoute();
        }
        catch (Exception exception)
        {
            D.LogError($"The ramp could not be built to its end: {exception}", this);
        }

        // Reached after a failed build too: the error is only logged, and the ramp still gets its
        // tag and counts as created.
        Object.Tag = Tags.Ramp;
        foreach (SceneObject part in _built.All) SetTag(part);
        IsCreated = true;
    }

    /// <summary>
    /// Goes down through generated children only: a child that is not generated keeps its tag, and
    /// so does all below it.
    /// </summary>
    private static void SetTag(SceneObject thing)
    {
        thing.Tag = Tags.Ramp;
        foreach (SceneObject child in thing.Children)
        {
            if (child.IsGenerated) SetTag(child);
        }
    }

    private void BuildParts(bool measuresLegs)
    {
        var values = new SafeNumbers(this);
        _plan = CreatePlan(values);
        // Supports is a clone made by ToSafe, so this zero does not touch the length in
        // SupportBeamParams.
        if (measuresLegs) _plan.Supports.VerticalBeamLenght = 0f;
        var build = new RampBuild(_plan, RandomSource.Shared, measuresLegs ? MeasureLeg : null);
        AddScaffolding(_plan, build.Stands, measuresLegs, values);
        if (measuresLegs) KeepLegs(_plan.Supports);

        if (build.TakePlanks() is { } planks) Show(planks, "Planks", GetRampMaterial());
        else Show(build.TakeSides(), "Borders", _plan.HasBorders ? GetBorderMaterial() : GetRampMaterial());
        ShowDeck(_plan, build);
        Show(build.Ends, "RampEnd", GetRampEndMaterial(), isCulled: false);
        Show(build.Stands, "SupportStands", GetSupportBeamMaterial());
        if (build.TakeTruss() is { } truss) Show(truss, "UnderStructure", GetUnderStructureMaterial());
        HangChains(build.Chains, _plan.Supports.VerticalBeamLenght, values);
        SupportRecords = build.StandRecords;
        // Comes last because scaffolding and chains are handed the same values.
        values.Report();
    }

    private void Show(Messi messi, string name, Material? material, bool isCulled = true)
    {
        // A part without vertices gets no object, such as the end beams where DrawRampEnds is off.
        if (messi.Vertices.Count == 0) return;
        messi.Material = material ?? Plain;
        messi.CreateMesh(null, name, smooth: true, destroyList: _built.Meshes);
        // The vertices are in the ramp's own space already, so the part must take its pose from
        // the ramp instead of keeping one in the world.
        messi.CreatedObject!.MoveTo(Object, keepWorldPose: false);
        if (isCulled) culledLodRenderers.Add(messi.CreatedObject.Get<MeshRenderer>()!);
    }

    /// <summary>Planks take the place of the deck, but wheels still roll on an even one.</summary>
    private void ShowDeck(RampPlan plan, RampBuild build)
    {
        Messi body = build.TakeBody();
        if (plan.Ramp.UsePlanks) Object.Children.Add(body.CreatedObject = new SceneObject("Ramp") { IsGenerated = true });
        else Show(body, "Ramp", GetRampMaterial());
        // Without colliders a loop gets no LoopRamp either, as there would be nothing to switch.
        if (!plan.Ramp.AddCollider) return;

        bool isLoop = plan.Ramp.RampType == RampType.Loop;
        Messi surface = isLoop ? KeepToPlane(build.Surface) : build.Surface;
        surface.CreatedObject = body.CreatedObject;
        float thickness = plan.Ramp.CreateSolid ? 0.1f : plan.Ramp.Thickness;
        List<BoxCollider> pieces = surface.AddCollider(plan.Ramp.Width, thickness, plan.FollowsPath, RampData?.GetPhysicsMaterial(),
            plan.Ramp.ModifyColliderThickness, widthAt90: plan.Tilt is null ? -1f : plan.Ramp.Thickness);
        if (isLoop) AddLoop(plan.Ramp, pieces);
    }

    /// <summary>The same strip, always with its middle where bikes are, however far the deck drifts to the sides.</summary>
    private static Messi KeepToPlane(Messi strip)
    {
        var straight = new Messi();
        for (int i = 0; i + 1 < strip.Vertices.Count; i += 2)
        {
            // Two vertices in a row are the edges of one ring. With X at 3 and 5 the middle is 4,
            // so they move to -1 and 1: the width stays, and so do height and Z.
            Vector3 aside = Vector3.UnitX * ((strip.Vertices[i].X + strip.Vertices[i + 1].X) / 2f);
            straight.Vertices.AddRange([strip.Vertices[i] - aside, strip.Vertices[i + 1] - aside]);
        }

        return straight;
    }

    private void AddLoop(RampParameters ramp, List<BoxCollider> pieces)
    {
        float radius = ramp.LoopData.Radius;
        var loop = new LoopRamp { Radius = radius };
        foreach (BoxCollider piece in pieces)
        {
            // Those on the level belong to the ways in and out, which are always needed.
            Vector3 up = Vector3.Transform(Vector3.UnitY, piece.Transform.LocalRotation);
            // The middle of the box's upper face, not of the box: thick boxes have their middle
            // well away from the deck. At the top of the loop "up" points down to the loop's
            // middle.
            Vector3 surface = piece.Transform.LocalPosition + up * (piece.Size.Y / 2f);
            if (surface.Y > 0.001f) (surface.Z > 0f ? loop.WayUp : loop.WayDown).Add(piece);
        }

        // With a radius of 8 and a width of 2 this is 6 by 20 by 26. It reaches 5 metres past the
        // loop at both ends, since LoopRamp sets the side anew only for a bike that is further
        // than the radius from the middle.
        var zone = new BoxCollider { IsTrigger = true, Size = new Vector3(3f * ramp.Width, 2f * radius + 4f, 2f * radius + 10f) };
        Object.Children.Add(new SceneObject("Loop")
        {
            IsGenerated = true,
            Components = { zone, loop },
            Transform = { LocalPosition = new Vector3(0f, radius, 0f) },
        });
    }

    /// <summary>Hides all but the beams at its ends while the ramp looks small.</summary>
    private void CullSmall()
    {
        LevelOfDetailGroup? group = Object.Get<LevelOfDetailGroup>();
        if (!ShouldUseLOD)
        {
            group?.Destroy();
            return;
        }

        group ??= Object.Add<LevelOfDetailGroup>();
        group.IsGenerated = true;
        // The only level, so below this share of the picture's height nothing in the list is
        // drawn. The end beams are not in it and stay.
        group.Levels = [new DetailLevel { Size = LODParameters.culledPercentage, Drawables = culledLodRenderers }];
        group.RecalculateBounds();
    }
}
