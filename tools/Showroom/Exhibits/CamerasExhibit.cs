/*
 * Films a cart that goes round a closed, hilly track with virtual cameras that take turns. Open
 * sets up light, the real camera with its brain, the ground, the track and the cart, and then
 * creates the virtual cameras and their steps. Switching is done by priority alone: Show lowers
 * the camera in _live and raises the new one, and the brain blends between them. The track must be
 * built before the cart, which follows the same _track.
 */
using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A cart on a banked track with evenly spaced posts. Each step films it with another virtual camera.</summary>
public sealed class CamerasExhibit : Exhibit
{
    private static readonly Vector3[] Corners =
    [
        new(-24f, 1f, -8f), new(-10f, 1f, -14f), new(6f, 5f, -9f), new(20f, 8f, -13f),
        new(27f, 4f, 2f), new(14f, 2f, 12f), new(-2f, 4f, 5f), new(-18f, 2f, 11f),
    ];

    private readonly SceneObject _cart = new("cart");
    private readonly SplineContainer _track = new();
    private VirtualCamera? _live;

    public override string Description => "A spline with posts every two metres, and a cart filmed by one virtual camera after the other.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("cameras");
        SceneObject sun = scene.Add(new SceneObject("sun") { Components = { new Sun { Intensity = 2f } } });
        sun.Transform.Rotation = Rotations.Look(new Vector3(0.5f, -0.8f, 0.4f));
        scene.Add(new SceneObject("eye") { Components = { new Camera(), new CameraBrain { DefaultBlendTime = 1f } } });
        scene.Add(Show(Shapes.Plane(200f), "#6FBB45"));
        BuildTrack(scene);

        _cart.Components.Add(new SplineFollower { Container = _track, IsLooping = true, Speed = 9f });
        SceneObject box = Show(Shapes.Box(new Vector3(1f, 0.8f, 1.8f)), "#FF4A26");
        // The box is a child of the cart, so it can sit 0.5 above the rail while the follower
        // moves the cart itself.
        box.Transform.LocalPosition = new Vector3(0f, 0.5f, 0f);
        _cart.Children.Add(box);
        scene.Add(_cart);
        NameSteps(scene);
    }

    private void NameSteps(Scene scene)
    {
        // This side view is live from the start. No step keeps hold of it, so once another is
        // chosen there is no way back to it.
        Show(AddCamera(scene, new FollowBody { Offset = new Vector3(9f, 3f, 0f), Frame = FollowFrame.TargetHeading }));
        VirtualCamera behind = AddCamera(scene, new FollowBody { Offset = new Vector3(0f, 2.5f, -6f), Damping = new Vector3(0.5f) });
        // Without a body nothing moves this camera, so its position is set by hand. It still turns
        // to the cart through its aim.
        VirtualCamera wide = AddCamera(scene, null);
        wide.Transform.Position = new Vector3(0f, 34f, -44f);
        wide.Lens.FieldOfView = 50f;

        Step("behind", () => Show(behind));
        Step("wide", () => Show(wide));
        // Changes the wide camera whichever one is live, so the shake is seen once "wide" has been
        // chosen.
        Step("shake", () => wide.Noise = new CameraNoise { Gain = 10f });
    }

    private VirtualCamera AddCamera(Scene scene, CameraBody? body)
    {
        var camera = new VirtualCamera { Follow = _cart, LookAt = _cart, Body = body, Aim = new CameraAim { HorizontalDamping = 0.3f } };
        scene.Add(new SceneObject("virtual camera") { Components = { camera } });
        return camera;
    }

    /// <summary>
    /// Lowering comes before raising, so showing the live camera again still leaves it at 20.
    /// </summary>
    private void Show(VirtualCamera camera)
    {
        if (_live is not null) _live.Priority = 10;
        camera.Priority = 20;
        _live = camera;
    }

    private void BuildTrack(Scene scene)
    {
        scene.Add(new SceneObject("track") { Components = { _track } });
        Spline spline = _track.Spline!;
        spline.Closed = true;
        foreach (Vector3 corner in Corners) spline.Add(new Knot(corner), TangentMode.AutoSmooth);

        // Takes 801 samples so that t runs from 0 to 1 inclusive and the ribbon closes on itself.
        // Up crossed with tangent points sideways and follows the banking.
        scene.Add(Show(Ribbon.Build("rails", Enumerable.Range(0, 801).Select(i =>
        {
            float t = i / 800f;
            return (spline.Position(t), Vector3.Cross(spline.Up(t), spline.Tangent(t)).ToDirection() * 0.7f);
        })), "#FFF1DC"));

        Mesh post = Shapes.Box(new Vector3(0.15f, 1f, 0.15f));
        // Rounded down, so posts stand at least two metres apart on average: a length of 151 gives
        // 75. As i / count never reaches 1, no second post lands on the first.
        int count = (int)(spline.Length / 2f);
        for (int i = 0; i < count; i++)
        {
            Vector3 place = spline.Position(i / (float)count);
            Transform stand = scene.Add(Show(post, "#8A5A3B")).Transform;
            // Posts end 0.1 below the track. At a track height of 5 the post is 4.9 high with its
            // middle at 2.45, so it reaches from the ground to 4.9. All share one mesh of height
            // 1, stretched by the scale.
            float height = place.Y - 0.1f;
            stand.Position = place with { Y = height * 0.5f };
            stand.LocalScale = new Vector3(1f, height, 1f);
        }
    }

    private static SceneObject Show(Mesh mesh, string colour) => new(mesh.Name)
    {
        Components = { new MeshRenderer { Mesh = mesh, Material = new Material { Colour = Colour.FromHex(colour), IsTwoSided = true } } },
    };
}
