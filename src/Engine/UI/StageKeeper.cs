/*
 * Runs a separate scene whose camera draws into a texture that the view then paints. Enabling
 * registers the picture and wakes the room; disabling undoes both and gives up the texture. In
 * between, each late frame fits the texture to the view, applies the turning, places the eye again
 * if something has marked the framing as outdated, and decides whether the eye draws. Setters and
 * Frame only mark what is outdated, so several changes in one frame cost a single fitting.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>The stage behind a <see cref="StageView"/>: its scene, eye and light, and the picture that is drawn there.</summary>
internal sealed class StageKeeper : Component
{
    private const float FieldOfView = 28f;
    private const int MostPixels = 2048;

    /// <summary>Windows swing a little when they open. That needs no other picture.</summary>
    private const float SizeTolerance = 0.15f;

    /// <summary>Frames for which a still stage is drawn after a change: by then its things have taken their pose.</summary>
    private const int StillFrames = 3;

    /// <summary>What is left after a second of the speed at which it was let go.</summary>
    private const float Glide = 0.03f;

    /// <summary>
    /// The same share while the player holds on: a tenth of a second at rest leaves about 32% of
    /// the speed, so a pause before letting go takes most of the throw away.
    /// </summary>
    private const float HeldGlide = 1e-5f;
    private const float StickSpeed = 170f;

    private readonly StageView _view;
    private readonly Picture _picture = new() { QualityLevel = 0 };
    private readonly Camera _eye = new() { Clearing = CameraClearing.Colour, Background = Colour.Clear, ShowsShadows = false, FieldOfView = FieldOfView };
    private readonly SceneObject _room = new("room");
    private Scene? _scene;
    private float _handSpeed;
    private bool _isHeld;
    /// <summary>
    /// Counts down in OnLateFrame and matters only while the view is still.
    /// </summary>
    private int _framesToDraw;
    private bool _isFramed;
    /// <summary>
    /// Null has everything on the stage measured.
    /// </summary>
    private Bounds? _shownRoom;

    /// <summary>
    /// Runs before the component is added to its view, so it only builds objects; the scene, which
    /// needs World, waits for OnWake.
    /// </summary>
    public StageKeeper(StageView view)
    {
        _view = view;
        var sun = new SceneObject("sun") { Components = { new Sun { Colour = Colour.FromHex("#FFF1DC"), Intensity = 1.9f } } };
        sun.Transform.LocalEulerAngles = new Vector3(38f, -128f, 0f);
        _picture.Atmosphere.FogDensity = 0f;
        _room.Children.Add([Stage, sun, new SceneObject("eye") { Components = { _eye } }]);
    }

    public SceneObject Stage { get; } = new("stage");

    public RenderTexture? Texture { get; private set; }

    public float Heading
    {
        get;
        // Turns the stage alone. Sun and eye are its siblings in the room, so the light keeps its
        // side while the things turn.
        set
        {
            field = value;
            Stage.Transform.LocalRotation = Rotations.About(Vector3.UnitY, value);
            _framesToDraw = StillFrames;
        }
    }

    public float Tilt { get; set => Change(out field, value); } = 8f;

    public float Margin { get; set => Change(out field, value); } = 0.06f;

    public float Spin { get; set; }

    public void Frame(Bounds? room)
    {
        _shownRoom = room;
        MarkView();
    }

    /// <summary>The player touches it.</summary>
    public void Stop() => Spin = _handSpeed = 0f;

    public void TurnByHand(float degrees)
    {
        _isHeld = true;
        Spin = 0f;
        Heading += degrees;
        float seconds = World.Clock.UnscaledFrameTime;
        // Averages with the speed so far to even out jerky frames: 6 degrees in 0.02 seconds are
        // 300 per second, which lifts 0 to 150. A frame without length still turns but can't be
        // divided by.
        if (seconds > 0f) _handSpeed = float.Lerp(_handSpeed, degrees / seconds, 0.5f);
    }

    /// <summary>It glides on.</summary>
    public void LetGo() => _isHeld = false;

    protected internal override void OnWake()
    {
        _scene = World.Scenes.Create($"stage of {Object.Name}", _picture);
        // Switched off before it joins the scene, so its things wait for OnEnabled.
        _room.IsActiveItself = false;
        _scene.Add(_room);
    }

    protected internal override void OnEnabled()
    {
        World.Picture.Stages.Add(_picture);
        _room.IsActiveItself = true;
        MarkView();
    }

    protected internal override void OnDisabled()
    {
        World.Picture.Stages.Remove(_picture);
        _room.IsActiveItself = false;
        Texture?.Destroy();
        Texture = _eye.Target = null;
        // StageView ignores a DragEnded while it is inactive, so the hold has to end here or it
        // would outlast the hiding.
        LetGo();
    }

    protected internal override void OnDestroyed()
    {
        if (_scene is not null) World.Scenes.Unload(_scene);
    }

    protected internal override void OnLateFrame()
    {
        // Comes first because a new size marks the framing as outdated and FitView needs the
        // texture's aspect. The countdown comes last, so a count of 3 gives three drawn frames.
        FitTexture();
        Move(World.Clock.UnscaledFrameTime);
        if (!_isFramed) FitView();
        _eye.IsEnabled = Texture is not null && (!_view.IsStill || _framesToDraw > 0);
        _framesToDraw--;
    }

    private void Change(out float field, float value)
    {
        field = value;
        MarkView();
    }

    /// <summary>The eye has to stand elsewhere.</summary>
    private void MarkView()
    {
        _isFramed = false;
        _framesToDraw = StillFrames;
    }

    private void Move(float seconds)
    {
        if (_view.CanBeTurned && FindStick() is var stick && stick != 0f)
        {
            Stop();
            Heading -= stick * StickSpeed * seconds;
        }

        // Who holds it still for a moment doesn't throw it.
        _handSpeed *= MathF.Pow(_isHeld ? HeldGlide : Glide, seconds);
        float speed = _isHeld ? 0f : Spin + _handSpeed;
        // The cut-off lets a fading glide end; otherwise each tiny turn would set Heading and keep
        // a still stage drawing.
        if (MathF.Abs(speed) > 0.5f) Heading += speed * seconds;
    }

    /// <summary>
    /// The first gamepad pushed sideways beyond the dead zone wins; 0 means none.
    /// </summary>
    private float FindStick()
    {
        for (int i = 0; i < World.Input.Devices.Count; i++)
        {
            if (World.Input.Devices[i] is Gamepad pad && MathF.Abs(pad.RightStick.Vector.X) > 0.2f) return pad.RightStick.Vector.X;
        }

        return 0f;
    }

    /// <summary>As many pixels as it takes on the screen. What is drawn only once may have smoother edges.</summary>
    private void FitTexture()
    {
        Vector2 size = Vector2.Clamp(_view.Rect.ScreenArea.Size * (_view.IsStill ? 2f : 1f), Vector2.Zero, new Vector2(MostPixels));
        int width = (int)MathF.Ceiling(size.X), height = (int)MathF.Ceiling(size.Y);
        // Too small for a picture: a present texture stays as it is, and without one the eye stays
        // off.
        if (width < 2 || height < 2) return;
        if (Texture is not null && IsNear(Texture.Width, width) && IsNear(Texture.Height, height)) return;
        if (Texture is null) _eye.Target = Texture = new RenderTexture($"{Object.Name} in 3D", width, height);
        else Texture.Resize(width, height);
        MarkView();

        // Measured against the smaller number: from 400 pixels, 450 is near enough (50 of 60
        // allowed), 470 is not.
        static bool IsNear(int present, int wanted) => MathF.Abs(present - wanted) <= MathF.Min(present, wanted) * SizeTolerance;
    }

    /// <summary>Stands the eye where everything is seen whole, however it is turned.</summary>
    private void FitView()
    {
        // Leaves before _isFramed is set, so it is tried again next frame. An empty stage does
        // count as framed and waits for the next mark.
        if (Texture is null) return;
        _isFramed = true;
        (float reach, float low, float high) = Measure(isTurning: _view.CanBeTurned || Spin != 0f);
        if (reach <= 0f) return;
        float tilt = Tilt * Rotations.ToRadians;
        // A margin of 0.06 on both sides leaves 0.88 of the picture, so the reach is divided by
        // that. Margin has to stay below 0.5.
        float halfWidth = reach / (1f - 2f * Margin);
        // Seen from above, height shrinks with the cosine of the tilt while depth adds its sine.
        float halfHeight = ((high - low) * 0.5f * MathF.Cos(tilt) + reach * MathF.Sin(tilt)) / (1f - 2f * Margin);
        float slope = MathF.Tan(FieldOfView * 0.5f * Rotations.ToRadians);
        float aspect = (float)Texture.Width / Texture.Height;
        // The larger distance satisfies both directions. The sine, not the tangent, is used
        // sideways because the line of sight has to touch a round outline of that radius, whose
        // widest visible point lies nearer than its middle.
        float distance = MathF.Max(halfHeight / slope + reach * 0.4f, halfWidth / MathF.Sin(MathF.Atan(slope * aspect)));
        Vector3 middle = new(0f, (low + high) * 0.5f, 0f);
        _eye.NearDistance = MathF.Max(0.02f, distance - reach * 2f);
        _eye.FarDistance = distance + reach * 4f + high - low;
        _eye.Transform.Position = middle + new Vector3(MathF.Cos(tilt), MathF.Sin(tilt), 0f) * distance;
        _eye.Transform.LookAt(middle, Vector3.UnitY);
    }

    /// <summary>How far things reach to the sides, and from where to where they go up.</summary>
    /// <param name="isTurning">All their sides will be seen.</param>
    private (float Reach, float Low, float High) Measure(bool isTurning)
    {
        Bounds room = _shownRoom ?? Bounds.Empty;
        Quaternion turned = Stage.Transform.LocalRotation;
        // Measured unturned, so the result doesn't depend on the present heading. The rotation is
        // written directly rather than through Heading, which would ask for a redraw, and is put
        // back before any return.
        if (isTurning) Stage.Transform.LocalRotation = Quaternion.Identity;
        if (_shownRoom is null)
        {
            foreach (Drawable drawable in Stage.GetAllInChildren<Drawable>()) room = room.Include(drawable.WorldBounds);
        }

        Stage.Transform.LocalRotation = turned;
        if (room.IsEmpty) return default;
        Vector3 far = Vector3.Max(Vector3.Abs(room.Min), Vector3.Abs(room.Max));
        // Turning sweeps a circle through the farthest corner: 3 by 4 reaches 5. Otherwise the eye
        // looks along x, and only z counts as width.
        return (isTurning ? new Vector2(far.X, far.Z).Length() : far.Z, room.Min.Y, room.Max.Y);
    }
}
