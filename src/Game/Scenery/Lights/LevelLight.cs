using System.Collections;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lights;

/// <summary>A level's own light, which takes the place of the game's sun and can flash like a thunderstorm.</summary>
public sealed class LevelLight : Component
{
    /// <summary>The object of the game's sun.</summary>
    private const string BaseLightName = "Directional Light";

    public bool LightningEffect;

    /// <summary>In seconds: before the first flash.</summary>
    public float LightningInterval = 1f;

    /// <summary>In seconds: between two flashes at most.</summary>
    public float LightningRandomAmount = 2f;

    /// <summary>In seconds: how long a flash lasts.</summary>
    public float LightningTime = 0.1f;

    public float LightningIntensity = 2f;

    private float LighntingRandom;
    private float OriginalLightIntensity = 1f;
    private float SinceLastLightning;
    private SceneObject? baseSceneLight;
    private Light? thisLight;

    protected override void OnStart()
    {
        if (!SwitchBaseLightOff()) StartRoutine(LookAgain());
        thisLight = Object.Get<Light>();
        if (thisLight is not null) OriginalLightIntensity = thisLight.Intensity;
        LighntingRandom = LightningInterval;
    }

    protected override void OnFrame()
    {
        if (!LightningEffect) return;
        SinceLastLightning += World.Clock.FrameTime;
        if (SinceLastLightning >= LighntingRandom)
        {
            SinceLastLightning = 0f;
            LighntingRandom = RandomSource.Shared.Between(0f, LightningRandomAmount);
            thisLight.OrNull()?.Intensity = LightningIntensity;
        }

        if (SinceLastLightning >= LightningTime) thisLight.OrNull()?.Intensity = OriginalLightIntensity;
    }

    protected override void OnDestroyed() => baseSceneLight.OrNull()?.IsActiveItself = true;

    private bool SwitchBaseLightOff()
    {
        baseSceneLight = World.Scenes.FindObject(BaseLightName);
        baseSceneLight?.IsActiveItself = false;
        return baseSceneLight is not null;
    }

    /// <summary>A scene that is just being loaded may bring it later in this frame.</summary>
    private IEnumerator LookAgain()
    {
        yield return Wait.EndOfFrame;
        SwitchBaseLightOff();
    }
}
