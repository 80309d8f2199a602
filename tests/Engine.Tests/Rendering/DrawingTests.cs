/*
 * Draws small scenes with the real renderer and compares single pixels, whole pictures, draw calls
 * or log entries with what should be seen. A test places drawables in the studio, shoots a
 * photograph and reads it at places from 0 to 1, counted from the lower left; changes made after
 * that have to show in the next shot. The camera looks along positive z. The drawables at the end
 * hand the draw list what ordinary renderers don't: bones, copies, or an exception. Both test
 * classes that use the window share one xUnit collection, so they don't run at the same time.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Gpu;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Rendering;

[Collection("Window")]
public sealed class DrawingTests : IDisposable
{
    /// <summary>
    /// Red, green, blue and alpha of a pixel on which nothing was drawn; the background is fully
    /// see-through.
    /// </summary>
    private static readonly (int, int, int, int) Nothing = (0, 0, 0, 0);

    /// <summary>
    /// The studio, the material and the mesh are new for each test, so a test may change them
    /// freely.
    /// </summary>
    private readonly Studio _studio = new();
    private readonly Material _red = new("unlit") { Colour = new Colour(1f, 0f, 0f) };
    private readonly Mesh _box = Shapes.Box(Vector3.One);

    [Fact]
    public void OnlyTheOutwardSideIsSeenAndTheRestStaysSeeThrough()
    {
        // The corners run clockwise as the camera sees them, which makes this the outward side.
        // The triangle fills the lower left half, so 0.4, 0.4 lies inside and 0.75, 0.75 outside.
        var triangle = new Mesh("triangle") { Vertices = { new Vector3(-2f, -2f, 0f), new Vector3(-2f, 2f, 0f), new Vector3(2f, -2f, 0f) },
            Triangles = { 0, 1, 2 } };
        triangle.Apply();
        MeshRenderer renderer = _studio.Place(triangle, Vector3.Zero, _red);
        Photograph photograph = _studio.Shoot();
        Assert.Equal((255, 0, 0, 255), photograph.At(0.4f, 0.4f));
        Assert.Equal(Nothing, photograph.At(0.75f, 0.75f));

        // Half a turn about y moves the shape to the lower right and shows its back, so 0.6, 0.4
        // is covered by the triangle but stays empty.
        renderer.Transform.LocalEulerAngles = new Vector3(0f, 180f, 0f);
        Assert.Equal(Nothing, _studio.Shoot().At(0.6f, 0.4f));
        _studio.Camera.HasInvertedFaces = true;
        Assert.Equal((255, 0, 0, 255), _studio.Shoot().At(0.6f, 0.4f));
        _studio.Camera.HasInvertedFaces = false;
        // All corners have z = 0, so this scale moves none of them. The triangle shows again just
        // because a mirroring scale swaps the side that counts as outward.
        renderer.Transform.LocalScale = new Vector3(1f, 1f, -1f);
        Assert.Equal((255, 0, 0, 255), _studio.Shoot().At(0.6f, 0.4f));
    }

    [Fact]
    public void APhotographKeepsColoursWhereThingsAreHalfSeeThrough()
    {
        _studio.Place(_box, Vector3.Zero, new Material("unlit") { Colour = new Colour(1f, 0f, 0f, 0.5f), Blending = Blending.Transparent });
        _studio.Place(_box, new Vector3(0f, 1.2f, 0f), new Material("unlit") { Colour = new Colour(1f, 0f, 0f, 0.5f) });
        var photograph = new Photograph(_studio.Camera.Photograph(32, 32), 32);
        // The red stays at 255 instead of being darkened to 128 by the empty background. Alpha is
        // 128 because the front face alone is drawn; a back face on top would raise it to about
        // 191.
        Assert.Equal((255, 0, 0, 128), photograph.At(0.5f, 0.5f));
        // This box has the same alpha but no transparent blending, so it comes out solid.
        Assert.Equal((255, 0, 0, 255), photograph.At(0.5f, 0.7f));
        Assert.Equal(Nothing, photograph.At(0.1f, 0.1f));
    }

    [Fact]
    public void AnObjectOverridesItsMaterialAloneUntilThatIsTakenBack()
    {
        MeshRenderer left = _studio.Place(_box, new Vector3(-1f, 0f, 0f), _red);
        _studio.Place(_box, new Vector3(1f, 0f, 0f), _red);
        left.Properties = new PropertyBlock();
        left.Properties.Set("_Color", new Colour(0f, 0f, 1f));
        Photograph photograph = _studio.Shoot();
        Assert.Equal((0, 0, 255, 255), photograph.At(0.3f, 0.5f));
        Assert.Equal((255, 0, 0, 255), photograph.At(0.7f, 0.5f));

        // The block is changed in place and not assigned again, so the renderer has to read it
        // anew for each shot.
        left.Properties.Set("_Color", new Colour(0f, 1f, 0f));
        Assert.Equal((0, 255, 0, 255), _studio.Shoot().At(0.3f, 0.5f));
        left.Properties.Clear();
        Assert.Equal((255, 0, 0, 255), _studio.Shoot().At(0.3f, 0.5f));
    }

    /// <summary>Each of them in the mesh that fits its own distance.</summary>
    [Fact]
    public void AFieldLooksLikeAsManyThings()
    {
        var far = new Mesh("far") { Vertices = { new Vector3(-0.5f, 0f, 0f), new Vector3(-0.5f, 0.5f, 0f), new Vector3(0.5f, 0f, 0f) }, Triangles = { 0, 1, 2 } };
        far.Apply();
        (_box.Far, _box.FarSize) = (far, 0.2f);
        // The scale comes before the move, so the second box is doubled about its own middle. The
        // different scales and depths let the choice between near and far mesh differ from place
        // to place.
        Matrix4x4[] places = [Matrix4x4.CreateTranslation(-1f, 0f, 0f), Matrix4x4.CreateScale(2f) * Matrix4x4.CreateTranslation(1f, -0.5f, 1f), Matrix4x4.CreateTranslation(3f, 3f, 9f)];
        MeshRenderer[] things = [.. places.Select(place => _studio.Place(_box, place.Translation, _red))];
        // Place was given the translation alone, so the scale has to be repeated here for the two
        // pictures to match.
        things[1].Transform.LocalScale = new Vector3(2f);
        byte[] apart = _studio.Shoot().Pixels;

        // The places are shifted by -7 and the field's object stands at +7. The pictures agree
        // only if places count from that object.
        var field = new MeshField(things[0], places.Select(static place => place * Matrix4x4.CreateTranslation(-7f, 0f, 0f)));
        foreach (MeshRenderer thing in things) thing.Object.DestroyNow();
        // An empty picture in between proves that the single things are gone and can't stand in
        // for the field.
        Assert.All(_studio.Shoot().Pixels, static value => Assert.Equal(0, value));
        _studio.Place(new SceneObject("field") { Components = { field } }, new Vector3(7f, 0f, 0f));
        Assert.Equal(apart, _studio.Shoot().Pixels);
    }

    [Fact]
    public void AFieldFollowsItsMeshAndHasAMaterialOfItsOwn()
    {
        var look = new MeshRenderer { Mesh = _box, Material = _red };
        // The copy stands 20 m to the side, out of the picture, until the mesh itself is moved
        // back by as much.
        var field = new MeshField(look, [Matrix4x4.CreateTranslation(20f, 0f, 0f)]);
        _studio.Place(new SceneObject("field") { Components = { field } }, Vector3.Zero);
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.5f));

        // The field draws with its own material, so the green shows here while the renderer it was
        // made from keeps the red one.
        field.OwnMaterial!.Colour = new Colour(0f, 1f, 0f);
        for (int i = 0; i < _box.Vertices.Count; i++) _box.Vertices[i] -= new Vector3(20f, 0f, 0f);
        _box.Apply();
        Assert.Equal((0, 255, 0, 255), _studio.Shoot().At(0.5f, 0.5f));
        Assert.Same(_red, look.Material);
    }

    [Fact]
    public void ChangesOfMeshesAndPicturesShow()
    {
        var picture = new Texture("picture", 1, 1, [0, 255, 0, 255]);
        MeshRenderer renderer = _studio.Place(_box, Vector3.Zero, new Material("unlit") { Texture = picture });
        Assert.Equal((0, 255, 0, 255), _studio.Shoot().At(0.5f, 0.5f));
        // The texture and later the mesh stay the same objects with new contents, so the renderer
        // has to notice the change and not just a new reference.
        picture.Write(1, 1, [0, 0, 255, 255]);
        Assert.Equal((0, 0, 255, 255), _studio.Shoot().At(0.5f, 0.5f));

        for (int i = 0; i < _box.Vertices.Count; i++) _box.Vertices[i] += new Vector3(2f, 0f, 0f);
        // Changed corners are followed by Apply before the next shot, as everywhere in these
        // tests.
        _box.Apply();
        Photograph photograph = _studio.Shoot();
        Assert.Equal(Nothing, photograph.At(0.5f, 0.5f));
        Assert.Equal((0, 0, 255, 255), photograph.At(0.85f, 0.5f));

        // The renderer still refers to the destroyed mesh and has to draw nothing.
        renderer.Mesh!.Destroy();
        Assert.Equal(Nothing, _studio.Shoot().At(0.85f, 0.5f));
    }

    [Fact]
    public void AllPicturesOfAMaterialShowFromTheFirstFrameOn()
    {
        var painted = new Material("layers") { Texture = new Texture("sky", 1, 1, [0, 255, 0, 255]) };
        painted.Set("_SecondaryTex", new Texture("land", 1, 1, [255, 0, 0, 0]));
        _studio.Place(_box, Vector3.Zero, painted);
        // The very first shot is checked, since a second one would hide a picture that arrives a
        // frame late. The land has alpha 0, so none of its red may show.
        Assert.Equal((0, 255, 0, 255), _studio.Shoot().At(0.5f, 0.5f));
    }

    [Fact]
    public void CopiesOfAMeshHaveTheirOwnPlacesAndColoursAndTakeOneCall()
    {
        _studio.Place(new SceneObject("crowd") { Components = { new Crowd(_box, new Material("unlit")) } }, Vector3.Zero);
        _studio.Place(_box, Vector3.Zero, _red);
        Photograph photograph = _studio.Shoot();
        Assert.Equal((255, 0, 0, 255), photograph.At(0.5f, 0.5f));
        Assert.Equal((0, 255, 0, 255), photograph.At(0.2f, 0.5f));
        Assert.Equal((0, 0, 255, 255), photograph.At(0.8f, 0.5f));
        // Both copies of the crowd go in one call and the red box takes the other.
        Assert.Equal(2, _studio.Renderer.DrawCalls);
    }

    [Fact]
    public void BonesMoveTheirShareOfEachCopyOfAMeshInOneCall()
    {
        // The left half follows the first bone, which stays; the right half the second one, which goes up in one copy and down in the other.
        foreach (Vector3 corner in _box.Vertices) _box.BoneWeights.Add(new BoneWeights(corner.X < 0f ? 0 : 1, 0, 0, 0, Vector4.UnitX));
        _box.Apply();
        foreach (float way in (ReadOnlySpan<float>)[3f, -3f])
        {
            // The initializer sets the second entry of the array that Limp already has; the first
            // bone keeps the identity.
            var limp = new Limp(_box, _red) { Bones = { [1] = Matrix4x4.CreateTranslation(0f, way, 0f) } };
            _studio.Place(new SceneObject("limp") { Components = { limp } }, Vector3.Zero);
        }

        Photograph photograph = _studio.Shoot();
        Assert.Equal((255, 0, 0, 255), photograph.At(0.45f, 0.5f));
        Assert.Equal((255, 0, 0, 255), photograph.At(0.57f, 0.9f));
        Assert.Equal((255, 0, 0, 255), photograph.At(0.57f, 0.1f));
        // The right half has left the middle in both copies. Red here would mean that one copy was
        // drawn with the wrong bones.
        Assert.Equal(Nothing, photograph.At(0.57f, 0.5f));
        Assert.Equal(1, _studio.Renderer.DrawCalls);
    }

    [Fact]
    public void AMeshTakesItsOtherFormsInPart()
    {
        // A form holds offsets from the corners. The top at 0.5 gets 4 × 0.5 = 2 more, so half of
        // the form puts it at 1.5 and the whole at 2.5.
        _box.Forms.Add(new MeshForm("tall", [.. _box.Vertices.Select(static corner => new Vector3(0f, corner.Y * 4f, 0f))], []));
        _box.BindPoses.Add(Matrix4x4.Identity);
        // Each corner hangs fully on bone 0, whose bind pose is the identity, so only the form
        // changes the shape.
        foreach (Vector3 _ in _box.Vertices) _box.BoneWeights.Add(new BoneWeights(0, 0, 0, 0, Vector4.UnitX));
        _box.Apply();
        var renderer = new SkinnedMeshRenderer { Mesh = _box, Material = _red };
        _studio.Place(new SceneObject("form") { Components = { renderer } }, Vector3.Zero);
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.68f));
        renderer.SetForm(0, 50f);
        Assert.Equal((255, 0, 0, 255), _studio.Shoot().At(0.5f, 0.68f));
        // Still empty here, which shows that 50 means half of the form and not all of it.
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.85f));
        renderer.SetForm(0, 0f);
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.68f));
    }

    [Fact]
    public void CamerasSeeTheirLayersAndTellWhoIsInView()
    {
        MeshRenderer seen = _studio.Place(_box, Vector3.Zero, _red);
        MeshRenderer behind = _studio.Place(_box, new Vector3(0f, 0f, -20f), _red);
        int changes = 0;
        seen.InViewChanged += () => changes++;
        _studio.Shoot();
        Assert.True(seen.IsInView);
        Assert.False(behind.IsInView);

        seen.Object.Layer = 7;
        // The mask has a bit for each layer; this one has all of them set but the seventh, counted
        // from 0.
        _studio.Camera.LayerMask = ~(1 << 7);
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.5f));
        Assert.False(seen.IsInView);
        // One change for coming into view and one for going out of it. The box behind the camera
        // isn't counted, as only the first one is listened to.
        Assert.Equal(2, changes);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheSunThrowsShadowsOnThoseWhoReceiveThem(bool hasPixelLight)
    {
        _studio.Renderer.Quality = _studio.Renderer.Quality with { HasPixelLight = hasPixelLight };
        var sun = new SceneObject("sun") { Components = { new Sun() } };
        // The sun stands at the origin, so the target is also its direction. It looks almost
        // straight down, where the usual upward y would be nearly parallel to the view, so z
        // serves as up.
        _studio.Place(sun, Vector3.Zero).Transform.LookAt(new Vector3(0f, -1f, 0.2f), Vector3.UnitZ);
        MeshRenderer floor = _studio.Place(Shapes.Plane(20f), new Vector3(0f, -1f, 0f), new Material());

        // High above the picture, so that only its shadow is seen.
        MeshRenderer box = _studio.Place(_box, new Vector3(0f, 6f, 0f), new Material());
        (float x, float y) = Under(new Vector3(0f, -1f, 1.4f));
        // The light falls 7 m from the box to the floor and drifts 0.2 m for each, so the shadow's
        // middle lies at z = 1.4. The second reading, 0.3 of the picture to the side, is in the
        // sun.
        int shaded = _studio.Shoot().Brightness(x, y);
        Assert.True(shaded < _studio.Shoot().Brightness(x + 0.3f, y) * 0.8f);
        floor.ReceivesShadows = false;
        int unshaded = _studio.Shoot().Brightness(x, y);
        Assert.True(unshaded > shaded * 1.2f);
        floor.ReceivesShadows = true;
        box.CastsShadows = false;
        // Taking the shadow from the caster must give the same brightness as taking it from the
        // receiver, within 6 steps.
        Assert.Equal(unshaded, _studio.Shoot().Brightness(x, y), 6d);

        (float X, float Y) Under(Vector3 place)
        {
            Vector3 at = _studio.Camera.ToPicture(place);
            return (at.X, at.Y);
        }
    }

    [Fact]
    public void ABrokenObjectIsSwitchedOffAndTheRestIsDrawn()
    {
        using var log = new LogListener("broken thing");
        var broken = new Broken();
        _studio.Place(new SceneObject("broken thing") { Components = { broken } }, Vector3.Zero);
        _studio.Place(_box, Vector3.Zero, _red);
        // The first shot meets the exception and switches the object off. The second would add
        // another entry to the log if the object were still drawn.
        _studio.Shoot();
        Assert.Equal((255, 0, 0, 255), _studio.Shoot().At(0.5f, 0.5f));
        Assert.False(broken.IsEnabled);
        Assert.Single(log.Entries);
    }

    [Fact]
    public void EveryShaderCompilesForEverythingThatItMayBeAskedFor()
    {
        const ShaderFeatures good = ShaderFeatures.PixelLight | ShaderFeatures.Shadows | ShaderFeatures.SoftShadows;
        ShaderFeatures[] wishes = [ShaderFeatures.None, ShaderFeatures.Shadows | ShaderFeatures.Skinned, good,
            good | ShaderFeatures.Skinned | ShaderFeatures.Cutout, ShaderFeatures.DepthOnly | ShaderFeatures.Cutout,
            good | ShaderFeatures.Additive];
        foreach (string file in Directory.GetFiles(Engine.Content.ContentFolder.Find("shaders"), "*.glsl"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            using var log = new LogListener(name);
            // Errors are looked for in the log, as the listener is set up for this shader's name
            // before the first variant is asked for.
            foreach (ShaderFeatures features in wishes) _studio.Device.Shaders.Get(name, features);
            Assert.Empty(log.Entries);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALampShinesUntilItIsOff(bool hasPixelLight)
    {
        _studio.Renderer.Quality = _studio.Renderer.Quality with { HasPixelLight = hasPixelLight };
        _studio.Place(_box, Vector3.Zero, new Material());
        (int, int, int, int) dim = Look();
        // Without a lamp the box is already faintly lit, so the lamp has to add to that light, and
        // removing it has to bring back exactly the same pixel.
        Assert.True(dim.Item1 > 0);

        SceneObject lamp = _studio.Place(new SceneObject("lamp") { Components = { new Lamp { Intensity = 5f } } }, new Vector3(0f, 0f, -3f));
        Assert.True(Look().Item1 > dim.Item1 + 20);
        lamp.DestroyNow();
        Assert.Equal(dim, Look());

        (int, int, int, int) Look() => _studio.Shoot().At(0.5f, 0.5f);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        _studio.Place(new SceneObject("sun") { Components = { new Sun() } }, Vector3.Zero);
        _studio.Place(new SceneObject("lamp") { Components = { new Lamp() } }, Vector3.UnitY);
        // The twenty boxes form a grid of five columns and four rows, each a metre deeper than the
        // last. Half share one material and the others have their own, so the frame mixes both
        // cases.
        for (int i = 0; i < 20; i++) _studio.Place(_box, new Vector3(i % 5 - 2f, i / 5 - 2f, i), i % 2 == 0 ? _red : new Material());
        Steady.AllocatesNothing(() => _studio.Renderer.Draw(_studio.World.Picture, 0, Studio.Size, Studio.Size));
    }

    public void Dispose() => _studio.Dispose();

    private sealed class Limp(Mesh mesh, Material material) : Drawable
    {
        public Matrix4x4[] Bones { get; } = [Matrix4x4.Identity, Matrix4x4.Identity];

        /// <summary>
        /// Wide enough for the half that a bone carries 3 m up or down, so the bounds still hold
        /// all that is drawn.
        /// </summary>
        public override Bounds WorldBounds => Bounds.Around(Vector3.Zero, new Vector3(10f));

        protected internal override void Draw(DrawList list) => list.Add(this, mesh, 0, material, Transform.LocalToWorld, Bones);
    }

    private sealed class Crowd(Mesh mesh, Material material) : Drawable
    {
        public override Bounds WorldBounds => Bounds.Around(Vector3.Zero, new Vector3(10f));

        protected internal override void Draw(DrawList list)
        {
            // The list hands out room for two copies, and both are filled in at once. The unit
            // axes leave them unturned and at their own size.
            Span<MeshCopy> copies = list.AddCopies(this, mesh, 0, material, Vector3.Zero, 2);
            copies[0] = MeshCopy.At(new Vector3(-2f, 0f, 0f), Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, new Vector4(0f, 1f, 0f, 1f));
            copies[1] = MeshCopy.At(new Vector3(2f, 0f, 0f), Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, new Vector4(0f, 0f, 1f, 1f));
        }
    }

    private sealed class Broken : Drawable
    {
        /// <summary>
        /// The bounds lie in the middle of the view, so that Draw is reached.
        /// </summary>
        public override Bounds WorldBounds => Bounds.Around(Vector3.Zero, Vector3.One);

        protected internal override void Draw(DrawList list) => throw new InvalidOperationException("broken");
    }
}
