/*
 * Holds one set of fog and ambient-light values and moves it towards another, writing the result
 * to the current world's atmosphere. A change starts with LerpStarted, which records the present
 * values; LerpToOtherZone then blends from that record to the target and shows the outcome, while
 * Merge takes over another record's values without showing them. The marks of the target, not of
 * this record, decide whether fog colour and ambient light follow. SetAsUsedValues shows
 * everything, whatever the marks.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

public static partial class FogController
{
    /// <summary>The air of a place. Others take from it only what its marks say, and always how far one can see.</summary>
    /// <param name="affectAmbient">The light from all around follows, too.</param>
    public sealed class FogData(
        Colour fogColor,
        bool affectAmbient,
        Colour skyColor,
        Colour equatorColor,
        Colour groundColor,
        float lerpTime,
        float startDistance,
        float endDistance,
        bool affectFogColor) : ZoneController.ZoneData(lerpTime)
    {
        public bool AffectFogColor = affectFogColor;
        public Colour FogColor = fogColor;
        public bool AffectAmbient = affectAmbient;
        public Colour SkyColor = skyColor;
        public Colour EquatorColor = equatorColor;
        public Colour GroundColor = groundColor;

        /// <summary>In metres, where the bike is 5 to 8 m away.</summary>
        public float StartDistance = startDistance;

        public float EndDistance = endDistance;

        /// <summary>Where the present change began.</summary>
        public FogData? LerpStartValues;

        private static Atmosphere Air => GameWorld.Current.Picture.Atmosphere;

        /// <summary>
        /// The copy gets the given lerpTime, 0 if none is named, and no LerpStartValues, so a
        /// change of the copy records its own start.
        /// </summary>
        public FogData Copy(float lerpTime = 0f) =>
            new(FogColor, AffectAmbient, SkyColor, EquatorColor, GroundColor, lerpTime, StartDistance, EndDistance, AffectFogColor);

        public override void Merge(ZoneController.ZoneData other)
        {
            // With the same record at both ends and a share of 1, Blend simply takes over its
            // values, colours only where it marks them.
            if (other is FogData change) Blend(change, change, 1f);
        }

        public override void LerpStarted()
        {
            // A storm does this each frame, so the record is used again.
            if (LerpStartValues is null) LerpStartValues = Copy(LerpTime);
            else LerpStartValues.TakeValues(this);
        }

        public override void LerpToOtherZone(ZoneController.ZoneData otherZone, float lerp01)
        {
            if (otherZone is not FogData target) return;
            if (LerpStartValues is null) LerpStarted();
            // Blends from the recorded start, not from the last step, so shares don't add up: from
            // 100 m to 200 m, 0.25 gives 125 m and a later 0.5 gives 150 m.
            Blend(LerpStartValues!, target, Numbers.Clamp01(lerp01));
            if (target.AffectFogColor) ShowColour();
            ShowDistances(Air, StartDistance, EndDistance);
            if (target.AffectAmbient) ShowAmbient();
        }

        public override void SetAsUsedValues()
        {
            ShowColour();
            ShowDistances(Air, StartDistance, EndDistance);
            ShowAmbient();
        }

        /// <summary>
        /// Leaves marks and lerp time as they are, because Blend reads only the values of its
        /// start.
        /// </summary>
        private void TakeValues(FogData other)
        {
            (FogColor, SkyColor, EquatorColor, GroundColor) = (other.FogColor, other.SkyColor, other.EquatorColor, other.GroundColor);
            (StartDistance, EndDistance) = (other.StartDistance, other.EndDistance);
        }

        private void Blend(FogData from, FogData to, float lerp01)
        {
            if (to.AffectFogColor) FogColor = Colour.Lerp(from.FogColor, to.FogColor, lerp01);
            StartDistance = float.Lerp(from.StartDistance, to.StartDistance, lerp01);
            EndDistance = float.Lerp(from.EndDistance, to.EndDistance, lerp01);
            if (!to.AffectAmbient) return;
            SkyColor = Colour.Lerp(from.SkyColor, to.SkyColor, lerp01);
            EquatorColor = Colour.Lerp(from.EquatorColor, to.EquatorColor, lerp01);
            GroundColor = Colour.Lerp(from.GroundColor, to.GroundColor, lerp01);
        }

        private void ShowColour()
        {
            Air.FogColour = FogColor;
            // Where no fogged object is drawn, the background shows the same colour; without a
            // camera only the air changes.
            if (CameraProvider.CurrentCamera is { } camera) camera.Background = FogColor;
        }

        private void ShowAmbient() => (Air.SkyLight, Air.EquatorLight, Air.GroundLight) = (SkyColor, EquatorColor, GroundColor);
    }
}
