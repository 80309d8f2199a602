using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Colours;

public static partial class SharedColorMaterials
{
    /// <summary>What is different about a copy: up to four colours, and where a picture lies on the surface.</summary>
    public readonly record struct Variant
    {
        public const int MAX_COLORS = 4;

        /// <summary>Pictures are never moved by less than this part of their size.</summary>
        private const float OffsetStep = 1e-5f;

        private readonly Tint _first;
        private readonly Tint _second;
        private readonly Tint _third;
        private readonly Tint _fourth;
        private readonly string? _moved;
        private readonly (float X, float Y) _offset;

        /// <param name="properties">The values that the colours are for. What has no partner is left out.</param>
        /// <param name="moved">The picture that lies elsewhere, if any.</param>
        public Variant(ReadOnlySpan<string> properties, ReadOnlySpan<Colour> colours, string? moved = null, Vector2 offset = default)
        {
            Count = Math.Min(MAX_COLORS, Math.Min(properties.Length, colours.Length));
            if (Count > 0) _first = Tint.Of(properties[0], colours[0]);
            if (Count > 1) _second = Tint.Of(properties[1], colours[1]);
            if (Count > 2) _third = Tint.Of(properties[2], colours[2]);
            if (Count > 3) _fourth = Tint.Of(properties[3], colours[3]);
            _moved = moved;
            if (moved is not null) _offset = (MathF.Round(offset.X / OffsetStep) * OffsetStep, MathF.Round(offset.Y / OffsetStep) * OffsetStep);
        }

        public int Count { get; }

        public void ApplyTo(Material material)
        {
            foreach (Tint tint in (ReadOnlySpan<Tint>)[_first, _second, _third, _fourth])
            {
                if (tint.Property is not null) material.Set(tint.Property, tint.Colour);
            }

            if (_moved is null) return;
            Vector4 tiling = material.GetTiling(_moved);
            material.SetTiling(_moved, new Vector2(tiling.X, tiling.Y), new Vector2(_offset.X, _offset.Y));
        }

        /// <summary>A colour as exactly as screens show it.</summary>
        private readonly record struct Tint(string? Property, byte R, byte G, byte B, byte A)
        {
            public Colour Colour => new(R / 255f, G / 255f, B / 255f, A / 255f);

            public static Tint Of(string property, Colour colour)
            {
                return new Tint(property, Round(colour.R), Round(colour.G), Round(colour.B), Round(colour.A));

                static byte Round(float part) => (byte)MathF.Round(Numbers.Clamp01(part) * 255f);
            }
        }
    }
}
