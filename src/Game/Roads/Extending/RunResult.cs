using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>A finished run.</summary>
/// <param name="Shown">None where it couldn't be built; the notes say why.</param>
/// <param name="Solid">What bodies touch, for runs whose triangles or hull are solid.</param>
/// <param name="Boxes">What bodies touch otherwise.</param>
internal sealed record RunResult(Mesh? Shown, Mesh? Solid, List<Bounds> Boxes, RunNotes Notes);
