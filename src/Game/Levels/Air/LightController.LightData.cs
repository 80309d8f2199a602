using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels.Air;

public static partial class LightController
{
    /// <summary>The sunlight of a place. Others take from it only what its marks say.</summary>
    /// <param name="lightAngle">In degrees.</param>
    /// <param name="shadowStrength">How much of the light a shadow takes, 0 to 1. It never changes within a level.</param>
    public sealed class LightData(
        Colour lightColor,
        float intensity,
        Vector3 lightAngle,
        bool affectColor,
        bool affectIntensity,
        bool affectAngle,
        float lerpTime = 0f,
        float shadowStrength = 0.75f) : ZoneController.ZoneData(lerpTime)
    {
        public bool AffectColor = affectColor;
        public Colour LightColor = lightColor;
        public bool AffectIntensity = affectIntensity;
        public float Intensity = intensity;
        public float ShadowStrength = shadowStrength;
        public bool AffectAngle = affectAngle;
        public Vector3 LightAngle = lightAngle;

        /// <summary>Where the present change began.</summary>
        public LightData? LerpStartValues;

        public LightData Copy(float lerpTime = 0f) =>
            new(LightColor, Intensity, LightAngle, AffectColor, AffectIntensity, AffectAngle, lerpTime, ShadowStrength);

        public override void Merge(ZoneController.ZoneData other)
        {
            if (other is LightData change) Blend(change, change, 1f);
        }

        public override void LerpStarted() => LerpStartValues = Copy(LerpTime);

        public override void LerpToOtherZone(ZoneController.ZoneData otherZone, float lerp01)
        {
            if (otherZone is not LightData target) return;
            if (LerpStartValues is null) LerpStarted();
            Blend(LerpStartValues!, target, Numbers.Clamp01(lerp01));
            SetAsUsedValues();
        }

        public override void SetAsUsedValues() => AtmosphereManager.Instance?.SetLight(this);

        /// <summary>Each angle goes its own straight way, from 350 to 10 degrees past 180.</summary>
        private void Blend(LightData from, LightData to, float lerp01)
        {
            if (to.AffectAngle) LightAngle = Vector3.Lerp(from.LightAngle, to.LightAngle, lerp01);
            if (to.AffectColor) LightColor = Colour.Lerp(from.LightColor, to.LightColor, lerp01);
            if (to.AffectIntensity) Intensity = float.Lerp(from.Intensity, to.Intensity, lerp01);
        }
    }
}
