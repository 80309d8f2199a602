/*
 * Prepares tunnels and profiles, which are cross-sections drawn along a way, and looks after the
 * child splines that custom profiles can be drawn with. PrepareTunnel and PrepareProfile read the
 * settings through SafeNumbers into a plan and return a function that builds the mesh from it.
 * Both use FindRows to place rows along the way and to hold down their number. ToDrawing reads the
 * child splines, so SyncProfileSplineComponent has to have run before it for a new line to be
 * found.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Lofts;

namespace Korvalo.Game.Terrain;

/// <summary>Turns its numbers into tunnels and profiles, and keeps the splines that profiles are drawn with.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>
    /// Children are found by these names alone. Under another name a drawn line counts as missing,
    /// and a new one is made in its place.
    /// </summary>
    private const string PROFILE_SPLINE_CHILD = "ProfileSpline";
    private const string PROFILE_SPLINE_OPPOSITE_CHILD = "ProfileSplineOpposite";

    /// <summary>No longer found by its name.</summary>
    private const string DoomedProfileName = "ProfileSpline (removing)";

    /// <summary>
    /// Also caps the repeats of a profile, not only its points.
    /// </summary>
    private const int MostProfilePoints = 2000;

    /// <summary>A thin profile with a face on each side.</summary>
    private bool _isRibbon;

    private bool IsLoft => generatorType is GeneratorType.Tunnel or GeneratorType.Profile or GeneratorType.Web;

    private bool WantsProfileSpline => generatorType == GeneratorType.Profile && profileShape == ProfileShape.Custom && profileFromSpline;

    private Func<Mesh?> PrepareTunnel(Spline? path, SafeNumbers values)
    {
        SurfaceShape shape = ToNumbers(path, values);
        // With a path, the path gives the length and SizeZ is the depth of the cross-section.
        // Without one, the cross-section is SizeX by SizeZ and the tunnel is SizeY long.
        float depth = path is null ? shape.SizeZ : MathF.Max(0.01f, values.Keep(nameof(SizeZ), SizeZ, 0f, LargestSize));
        var size = new Vector2(shape.SizeX, depth);

        // Something has to be left of the inside.
        float radius = MathF.Min(size.X, size.Y) / 2f;
        // A radius of 5 metres allows a wall of 4.99. Below a radius of 0.02 metres half of it is
        // the larger value, so that the limit stays above zero: 0.01 allows 0.005.
        float most = MathF.Max(radius / 2f, radius - 0.01f);
        float wall = MathF.Max(0.01f, values.Keep(nameof(tunnelWallThickness), tunnelWallThickness, 0f, LargestSize));
        // SizeZ becomes the length before FindRows is called, which spaces rows along SizeZ. Two
        // rings of corners are counted, even if one wall is switched off.
        shape = FindRows(shape with { SizeZ = path?.Length ?? shape.SizeY }, path, 2 * shape.CircleSegments, values);
        var plan = new TunnelPlan(shape, size)
        {
            Wall = MathF.Min(wall, most),
            IsBoxOutside = extrudeType == ExtrudeType.Box,
            HasInnerWall = TunnelInnerWall,
            HasOuterWall = TunnelOuterWall,
        };
        return () => Tunnel.Build(plan, path);
    }

    private Func<Mesh?> PrepareProfile(Spline? path, SafeNumbers values)
    {
        SurfaceShape shape = ToNumbers(path, values);
        ProfileDrawing drawing = ToDrawing(shape.CircleSegments, values);
        ProfileSection near = drawing.BuildProfilePoints();
        // The far section is made from the near one, so the near one has to be built first.
        ProfileSection? far = drawing.BuildOppositeProfilePoints(near);
        // Only an open profile without thickness, with both Top and Bottom wanted, has two faces
        // in the same place. Written as "not above zero", the test also takes in NaN.
        _isRibbon = !near.IsClosed && !(profileThickness > 0f) && Top && Bottom;
        var plan = new ProfilePlan(FindRows(shape, path, 2 * near.Points.Length, values), near, far)
        {
            Thickness = values.Keep(nameof(profileThickness), profileThickness, 0f, LargestSize),
            HasSideWalls = ProfileSideWalls,
            HasStartCap = ProfileStartCap,
            HasEndCap = ProfileEndCap,
        };
        return () => ProfileLoft.Build(plan, path);
    }

    /// <summary>The side of a ribbon that looks up, as its front does unless it is a hump. Wheels stumble where two faces lie in the same place.</summary>
    private static Mesh TakeUpperSide(Mesh ribbon)
    {
        // Relies on the mesh listing the triangles of its front first and then as many for its
        // back.
        int half = ribbon.Triangles.Count / 2;
        float rise = 0f;
        for (int i = 0; i < half; i += 3)
        {
            Vector3 a = ribbon.Vertices[ribbon.Triangles[i]];
            // The upward part of the cross product is twice the triangle's area seen from above,
            // so large faces count for more than small ones. A sum above zero means the front
            // looks up.
            rise += Vector3.Cross(ribbon.Vertices[ribbon.Triangles[i + 1]] - a, ribbon.Vertices[ribbon.Triangles[i + 2]] - a).Y;
        }

        var side = new Mesh(ribbon.Name);
        // All corners are copied, also those that only the other side uses, so that the triangle
        // indices stay valid.
        side.Vertices.AddRange(ribbon.Vertices);
        side.Triangles.AddRange(rise < 0f ? ribbon.Triangles[half..] : ribbon.Triangles[..half]);
        return side;
    }

    /// <summary>Fewer rows for what is long or winds a lot, the more corners each of them has.</summary>
    private SurfaceShape FindRows(SurfaceShape shape, Spline? path, int corners, SafeNumbers values)
    {
        shape = LimitTileDepth(shape, values);
        // Stations chosen by how the path winds have to be in the shape before LengthRows.Find
        // reads it.
        if (path is not null && useSmartTriDensity) shape = shape with { Stations = PathBend.BuildStationDistances(path, shape.Density) };
        List<float> rows = LengthRows.Find(shape);
        // Rows times corners is held near MostCells: 40 corners to a row leave a fortieth of it
        // for rows. At least 2 rows are allowed, a start and an end.
        int count = values.Keep("rows along its way", rows.Count, 0, Math.Max(2, (int)(MostCells / Math.Max(1, corners))));
        // If there were too many rows, their chosen places are given up for ones found from length
        // and count alone. The limit of 2 or more leaves at least one step here.
        return shape with { Stations = count == rows.Count ? rows : PathBend.BuildStationDistances(shape.SizeZ, count - 1) };
    }

    /// <summary>
    /// FarPoints needs profileFromSpline to be off and FarLine needs it on, so at most one of them
    /// is set. Line is null whenever the profile isn't drawn with a spline.
    /// </summary>
    private ProfileDrawing ToDrawing(int segments, SafeNumbers values) => new()
    {
        Shape = profileShape,
        Width = MathF.Max(0.01f, values.Keep(nameof(profileWidth), profileWidth, 0f, LargestSize)),
        Height = values.Keep(nameof(profileHeight), profileHeight, -LargestSize, LargestSize),
        Radius = MathF.Max(0.01f, values.Keep(nameof(profileRadius), profileRadius, 0f, LargestSize)),
        StartAngle = values.Keep(nameof(arcStartAngle), arcStartAngle, -36000f, 36000f),
        EndAngle = values.Keep(nameof(arcEndAngle), arcEndAngle, -36000f, 36000f),
        Segments = segments,
        Copies = values.Keep(nameof(profileExtend), profileExtend, 0f, MostProfilePoints),
        Is3D = enable3DProfile,
        Points = ToSafe(nameof(profilePoints), profilePoints, values),
        IsClosed = profileClosedCustom,
        Line = WantsProfileSpline ? FindProfileSpline(PROFILE_SPLINE_CHILD) : null,
        FarPoints = addOppositeProfile && !profileFromSpline ? ToSafe(nameof(profilePointsOpposite), profilePointsOpposite, values) : null,
        FarLine = addOppositeProfile && WantsProfileSpline ? FindProfileSpline(PROFILE_SPLINE_OPPOSITE_CHILD) : null,
    };

    private static Vector3[] ToSafe(string name, Vector3[]? points, SafeNumbers values)
    {
        // Null counts as no points, so the loop never touches it. Points past the limit are left
        // off the end.
        int count = values.Keep($"points of {name}", points?.Length ?? 0, 0, MostProfilePoints);
        var safe = new Vector3[count];
        for (int i = 0; i < count; i++) safe[i] = new Vector3(Keep(points![i].X), Keep(points[i].Y), Keep(points[i].Z));
        return safe;

        float Keep(float value) => values.Keep(name, value, -LargestSize, LargestSize);
    }

    /// <summary>It has a child with a spline for each line that is drawn with one.</summary>
    private void SyncProfileSplineComponent()
    {
        // The near line comes first, because a new far line is seeded from it.
        SyncProfileSplineChild(PROFILE_SPLINE_CHILD, WantsProfileSpline);
        SyncProfileSplineChild(PROFILE_SPLINE_OPPOSITE_CHILD, WantsProfileSpline && addOppositeProfile);
    }

    private void SyncProfileSplineChild(string name, bool isWanted)
    {
        SceneObject? child = Object.FindChild(name);
        // A child of that name without a spline container isn't taken for one of these and is left
        // alone.
        if (!isWanted && child?.Get<SplineContainer>() is not null)
        {
            // Destruction comes later, and until then the child would still be found by its name.
            // Renamed, it doesn't get in the way if the spline is wanted again before that.
            child.Name = DoomedProfileName;
            Helpers.DestroyDeferred(child);
        }
        else if (isWanted && FindProfileSpline(name) is null)
        {
            // A child that is there but lacks a container is kept and gets one.
            if (child is null) Object.Children.Add(child = new SceneObject(name));
            SeedProfileSpline(child.GetOrAdd<SplineContainer>(), name == PROFILE_SPLINE_CHILD ? profilePoints : profilePointsOpposite);
        }
    }

    private Spline? FindProfileSpline(string name) => Object.FindChild(name)?.Get<SplineContainer>()?.Spline;

    /// <summary>A new line begins as what is there: that of the other end, or the points.</summary>
    private void SeedProfileSpline(SplineContainer container, Vector3[]? points)
    {
        // A line with two knots or more has been drawn already and must not be overwritten.
        if (container.Spline is not { Count: < 2 } spline) return;
        spline.Clear();
        // When the near line itself is being seeded, it was just cleared and fails this test, so
        // it goes on to the points.
        if (FindProfileSpline(PROFILE_SPLINE_CHILD) is { Count: > 1 } near)
        {
            spline.CopyFrom(near);
            return;
        }

        // With fewer than two points there is no line to draw, so a hump 8 metres wide and 2 high
        // is used.
        if (points is not { Length: > 1 }) points = [new Vector3(-4f, 0f, 0f), new Vector3(0f, 2f, 0f), new Vector3(4f, 0f, 0f)];
        foreach (Vector3 point in points) spline.Add(new Knot(point), TangentMode.AutoSmooth);
    }
}
