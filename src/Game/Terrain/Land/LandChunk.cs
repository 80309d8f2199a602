using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Land;

/// <summary>A piece of land.</summary>
/// <param name="Levels">The finest first.</param>
public sealed record LandChunk(int Column, int Row, Mesh[] Levels);
