using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Building;

/// <summary>A chain that hangs down from its object, against the object's own up.</summary>
public sealed partial class ChainCreator : Component, ICreatable
{
    /// <summary>Metres that one copy of <see cref="ChainSpritePrefab"/> reaches down.</summary>
    private const float SpriteLength = 10f;

    /// <summary>Metres of a link's slanting sides for each metre of its width.</summary>
    private const float SlantingSides = 1f / 0.7476147f;

    /// <summary>Of the swing, in radians per second.</summary>
    private const float WaveSpeed = 5f;

    /// <summary>Degrees by which each link swings against the one above.</summary>
    private const float Amplitude = 30f;

    /// <summary>How much later the last link swings than the first, in radians.</summary>
    private const float WaveLength = 2f;

    /// <summary>Takes the place of links.</summary>
    public Template? ChainSpritePrefab;

    public ChainParameters ChainParams = new();

    /// <summary>Lets the links swing.</summary>
    public bool AddAnimations;

    private readonly BuiltParts _built = new();
    private readonly List<Transform> _chainLinks = [];

    public bool IsCreated { get; set; }

    /// <summary>Hangs equal chains below an object, in whose space their places are. They share one mesh.</summary>
    public static void Hang(SceneObject parent, IEnumerable<HangingPlace> places, ChainParameters links, Template? sprite)
    {
        MeshRenderer? first = null;
        foreach (HangingPlace place in places)
        {
            var hung = new SceneObject("Chain")
            {
                IsGenerated = true,
                Transform =
                {
                    LocalPosition = place.Position + place.Forward * (links.ChainThickness / 2f),
                    LocalRotation = Rotations.Look(place.Forward, -place.Down),
                },
            };
            parent.Children.Add(hung);
            if (first is not null)
            {
                hung.Components.Add(new MeshRenderer { Mesh = first.Mesh, Material = first.Material });
                continue;
            }

            ChainCreator chain = hung.Add<ChainCreator>();
            chain.Initialize(links, sprite);
            if (sprite is null) first = hung.GetInChildren<MeshRenderer>(includeInactive: true);
        }
    }

    /// <summary>Builds a chain for somebody else, at once.</summary>
    public void Initialize(ChainParameters chainParameters, Template? spritePrefab)
    {
        ChainParams = chainParameters;
        ChainSpritePrefab = spritePrefab;
        CreateSprite();
    }

    /// <summary>Builds the chain anew: from copies of its sprite, or link by link without one.</summary>
    public void CreateSprite()
    {
        _chainLinks.Clear();
        var values = new SafeNumbers(this);
        ChainParameters chain = ChainParams.ToSafe(values);
        values.Report();
        try
        {
            _built.Renew(Object, () =>
            {
                if (ChainSpritePrefab is null) Create(chain);
                else HangSprites(ChainSpritePrefab, chain.Length);
            });
        }
        catch (Exception exception)
        {
            D.LogError($"The chain could not be built to its end: {exception}", this);
        }

        IsCreated = true;
    }

    public void OnBake() => _built.Clear();

    protected override void OnStart()
    {
        if (!IsCreated) CreateSprite();
        if (!AddAnimations) IsEnabled = false;
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < _chainLinks.Count; i++)
        {
            double phase = World.Clock.Time * WaveSpeed - (float)i / _chainLinks.Count * WaveLength;
            _chainLinks[i].LocalRotation = Rotations.About(Vector3.UnitZ, Amplitude * (float)Math.Sin(phase));
        }
    }

    protected override void OnDestroyed() => _built.Destroy();

    /// <summary>Adds one link: a square wire around a six-sided oval.</summary>
    /// <param name="down">From its upper end to its lower one. All directions have a length of 1.</param>
    /// <param name="right">Across the oval.</param>
    /// <param name="forward">Across the wire.</param>
    internal static void CreateLoop(Messi messi, ChainParameters chain, Vector3 startPoint, Vector3 down, Vector3 right, Vector3 forward)
    {
        float thickness = chain.ChainThickness;
        float bend = chain.ChainWidth * SlantingSides;
        float straight = chain.ChainLength - 2f * thickness;
        Vector3 back = forward * -thickness;
        Vector3 point = startPoint;
        for (int i = 0; i <= 6; i++)
        {
            Vector3 outwards = down.TurnAbout(-forward, 60f * i) * -thickness;
            messi.AddVertices([point, point + outwards, point + outwards + back, point + back], closeLoop: true, dontAddTris: i == 6);
            point += right.TurnAbout(-forward, 30f + 60f * i) * (i is 1 or 4 ? straight : bend);
        }
    }

    private void HangSprites(Template sprite, float length)
    {
        for (float offset = 0f; offset < length; offset += SpriteLength)
        {
            SceneObject copy = sprite.Instantiate(Object);
            copy.Name = "Chain";
            copy.IsGenerated = true;
            copy.Transform.LocalPosition -= Vector3.UnitY * offset;
            copy.Transform.Rotation = Quaternion.Identity;
        }
    }

    private void Create(ChainParameters chain)
    {
        var whole = new Messi { Material = chain.Material };
        float step = chain.ChainLength - chain.ChainThickness + 0.01f;
        SceneObject above = Object;
        for (int i = 0; i * step <= chain.Length; i++)
        {
            // Every other link is turned by a quarter, and moved so that its wire lies in the middle of the one above.
            bool isTurned = i % 2 == 1;
            (Vector3 right, Vector3 forward) = isTurned ? (-Vector3.UnitZ, Vector3.UnitX) : (Vector3.UnitX, Vector3.UnitZ);
            Vector3 aside = (right + forward) * (chain.ChainThickness / 2f);
            Vector3 top = -Vector3.UnitY * (i * step);
            Vector3 start = isTurned ? top + aside : top;

            var link = new Messi { Material = chain.Material };
            CreateLoop(link, chain, start, -Vector3.UnitY, right, forward);
            link.CheckVertices();
            if (AddAnimations) above = HangLink(link, above, top + aside + Vector3.UnitY * chain.ChainThickness);
            else whole.AddMessi(link);
        }

        if (!AddAnimations) Show(whole, Object, Vector3.Zero);
    }

    /// <summary>Hangs a link of its own below another one.</summary>
    /// <param name="pivot">In this chain's space.</param>
    private SceneObject HangLink(Messi link, SceneObject above, Vector3 pivot)
    {
        Vector3 abovePivot = above == Object ? Vector3.Zero : Transform.ToLocalPoint(above.Transform.Position);
        SceneObject hung = Show(link, above, pivot);
        hung.Transform.LocalPosition = pivot - abovePivot;
        _chainLinks.Add(hung.Transform);
        return hung;
    }

    private SceneObject Show(Messi messi, SceneObject parent, Vector3 pivot)
    {
        messi.CreateMesh(null, "Chain", smooth: true, pivot, destroyList: _built.Meshes);
        messi.CreatedObject!.MoveTo(parent, keepWorldPose: false);
        return messi.CreatedObject;
    }
}
