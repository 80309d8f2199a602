using System.Numerics;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>A profile at one place on its way.</summary>
/// <param name="Scale">How many times as large it is there.</param>
/// <param name="Points">Where its corners lie, bumps included.</param>
/// <param name="Normals">Which way is outwards at each of them.</param>
/// <param name="Middle">The middle of its line, without bumps.</param>
internal readonly record struct ProfileRow(float Scale, Vector3[] Points, Vector3[] Normals, Vector3 Middle);
