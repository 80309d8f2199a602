using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

/// <summary>A stepped world with things to throw about, and a diary of what its colliders hear.</summary>
internal sealed class Yard : IDisposable
{
    public readonly World World = new(isStepped: true);
    public readonly Scene Scene;

    public Yard() => Scene = World.Scenes.Create("yard");

    public PhysicsWorld Physics => World.Physics;

    public static SceneObject Thing(string name, Vector3 place, params Component[] components)
    {
        var thing = new SceneObject(name);
        foreach (Component component in components) thing.Components.Add(component);
        thing.Transform.Position = place;
        return thing;
    }

    public SceneObject Add(string name, Vector3 place, params Component[] components) => Scene.Add(Thing(name, place, components));

    /// <summary>Flat ground whose surface lies at height 0.</summary>
    public SceneObject AddGround() => Add("ground", new Vector3(0f, -0.5f, 0f), new BoxCollider { Size = new Vector3(200f, 1f, 200f) });

    public RigidBody AddBall(string name, Vector3 place, float radius = 0.5f)
    {
        var body = new RigidBody();
        Add(name, place, body, new SphereCollider { Radius = radius });
        return body;
    }

    /// <summary>Runs frames that last exactly as long as a physics step.</summary>
    public void Run(int steps)
    {
        for (int i = 0; i < steps; i++) World.RunFrame(Clock.StepTime);
    }

    public void Dispose() => World.Dispose();
}
