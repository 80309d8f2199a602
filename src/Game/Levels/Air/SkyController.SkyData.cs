/*
 * Holds a place's sky material and blends it into another. LerpStarted fixes where a change
 * begins, and LerpToOtherZone works out the sky for a share of the way and hands it to the world's
 * atmosphere.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

public static partial class SkyController
{
    /// <summary>The sky over a place.</summary>
    public sealed class SkyData(Material sky, float lerpTime) : ZoneController.ZoneData(lerpTime)
    {
        private const string Strength = "_GlowStrength";

        private static readonly string[] Colours = ["_Zenith", "_Middle", "_Horizon", "_Glow"];

        private Material _sky = sky;

        /// <summary>What is seen while one sky becomes another.</summary>
        private Material? _between;

        /// <summary>Where the present change began.</summary>
        private Material _start = sky;

        /// <summary>
        /// A sky caught halfway is copied, since the next Blend writes into that same material and
        /// would overwrite its own start.
        /// </summary>
        public override void LerpStarted() => _start = _sky == _between ? _sky.Copy() : _sky;

        public override void LerpToOtherZone(ZoneController.ZoneData otherZone, float lerp01)
        {
            if (otherZone is not SkyData target) return;
            // Skies with different shaders aren't blended: the present one stays until the share
            // reaches 1, when the target's own material takes over.
            if (lerp01 >= 1f) _sky = target._sky;
            else if (_start.Shader == target._sky.Shader) Blend(_start, target._sky, lerp01);
            SetAsUsedValues();
        }

        public override void SetAsUsedValues() => GameWorld.Current.Picture.Atmosphere.Sky = _sky;

        private void Blend(Material from, Material to, float lerp01)
        {
            // Writes go into a copy kept for later blends, so the target's material stays
            // unchanged.
            _sky = _between ??= from.Copy();
            foreach (string name in Colours) _sky.Set(name, Colour.Lerp(from.GetColour(name), to.GetColour(name), lerp01));
            _sky.Set(Strength, float.Lerp(from.GetFloat(Strength), to.GetFloat(Strength), lerp01));
        }
    }
}
