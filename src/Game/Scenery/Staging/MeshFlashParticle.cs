using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Staging;

/// <summary>Lets a thing flash up in its own shape.</summary>
public sealed class MeshFlashParticle : Component
{
    public ParticleSystem? OwnPs;

    public ParticleRenderer? OwnPsRenderer;

    /// <summary>The flash lies around the thing, not in it.</summary>
    private const float Larger = 1.05f;

    public void SetMeshAndFlash(Mesh mesh, SceneObject parent)
    {
        if (!OwnPs.IsAlive() || !OwnPsRenderer.IsAlive()) return;
        OwnPsRenderer.Mesh = mesh;
        OwnPs.StartSize = Larger;
        OwnPs.Proportions = parent.Transform.LocalScale;
        OwnPs.Play();
    }
}
