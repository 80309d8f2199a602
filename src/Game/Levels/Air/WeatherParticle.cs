using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Air;

/// <summary>What falls or drifts through the picture in a weather. A camera carries it, and it flies the faster past the faster the ride.</summary>
public sealed class WeatherParticle : Component
{
    /// <summary>Of this only x counts: metres per second that the ride adds at most. 0 for none.</summary>
    public Vector3 maxInheritedVelocity;

    /// <summary>Which share of it is added at which speed of the ride, in metres per second.</summary>
    public Curve xVelocityPercent = new();

    /// <summary>Fits the room in which it begins to what the camera sees.</summary>
    public bool useFrustrumFill;

    private List<ParticleSystem>? _particles;

    /// <summary>Asked for before it wakes: the camera may be off when the weather changes.</summary>
    private List<ParticleSystem> particles => _particles ??= Object.GetAllInChildren<ParticleSystem>(includeInactive: true);

    public void PlayParticles(float intensity)
    {
        foreach (ParticleSystem system in particles)
        {
            system.SimulationSpeed = intensity;
            system.PlaysAtOnce = true;
            system.Play();
        }
    }

    /// <param name="clears">Nothing of it drifts into what begins now.</param>
    public void StopParticles(bool clears = false)
    {
        foreach (ParticleSystem system in particles)
        {
            // A camera that is switched off and on must not bring back old weather.
            system.PlaysAtOnce = false;
            system.Stop(clears);
        }
    }

    public void SetIsPrewarm(bool prewarm)
    {
        foreach (ParticleSystem system in particles) system.IsPrewarmed = prewarm;
    }

    public void UpdateSpeed(Vector3 cameraVelocity, Camera usedCamera)
    {
        if (maxInheritedVelocity.X != 0f)
        {
            float speed = MathF.Min(cameraVelocity.X + cameraVelocity.Z, xVelocityPercent.EndTime);
            float drift = -xVelocityPercent.At(speed) * maxInheritedVelocity.X;
            for (int i = 0; i < particles.Count; i++) particles[i].Drift.X = drift;
        }

        if (!useFrustrumFill) return;
        for (int i = 0; i < particles.Count; i++) Fill(particles[i], usedCamera);
    }

    private static void Fill(ParticleSystem system, Camera camera)
    {
        float halfWidth = 1f / camera.Projection.M11;
        system.Shape.Scale = new Vector3(halfWidth * 16f + 2f, 1f, 10f);
        system.Shape.Rotation = new Vector3(camera.FieldOfView * -0.5f, 0f, 0f);
    }
}
