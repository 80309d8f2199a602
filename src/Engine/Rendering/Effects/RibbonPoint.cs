using System.Numerics;

namespace Korvalo.Engine.Rendering.Effects;

/// <param name="Share">How far along the ribbon it is, from 0 to 1: decides width and colour.</param>
internal readonly record struct RibbonPoint(Vector3 Place, float Share);
