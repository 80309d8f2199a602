using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lights;

/// <summary>Lights everything anew at the end of a frame in which a light or its surroundings have changed. One serves the whole game.</summary>
public sealed class VertexLightManager : Component
{
    private bool dirty;

    protected override void OnWake()
    {
        VertexLightRegistry.LightChanged += OnLightChanged;
        OnLightChanged();
    }

    protected override void OnDestroyed() => VertexLightRegistry.LightChanged -= OnLightChanged;

    /// <summary>In tools lights are moved about, and nobody tells.</summary>
    protected override void OnFrame()
    {
        if (!World.IsPlaying) RefreshLights();
    }

    protected override void OnLateFrame()
    {
        if (!World.IsPlaying || !dirty) return;
        RefreshLights();
        dirty = false;
    }

    private static void RefreshLights()
    {
        List<VertexLightTarget> targets = VertexLightRegistry.Targets;
        List<VertexLight> lights = VertexLightRegistry.Lights;
        if (targets.Count == 0) return;
        if (lights.Count == 0)
        {
            PutOut(targets);
            return;
        }

        for (int i = 0; i < targets.Count; i++)
        {
            if (!targets[i].IsDestroyed) targets[i].ClearColors();
        }

        for (int i = 0; i < lights.Count; i++)
        {
            if (lights[i].IsRunning) lights[i].ApplyLight();
        }

        for (int i = 0; i < targets.Count; i++)
        {
            if (!targets[i].IsDestroyed) targets[i].ApplyToMesh();
        }
    }

    /// <summary>The last light has gone, and so must its glow. What was never lit keeps its colours.</summary>
    private static void PutOut(List<VertexLightTarget> targets)
    {
        for (int i = 0; i < targets.Count; i++)
        {
            if (targets[i] is not { IsDestroyed: false, IsLit: true } target) continue;
            target.ClearColors();
            target.ApplyToMesh();
            target.IsLit = false;
        }
    }

    private void OnLightChanged() => dirty = World.IsPlaying;
}
