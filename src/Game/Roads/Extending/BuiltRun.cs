using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>A finished run.</summary>
/// <param name="Shown">None where it couldn't be built; the notes say why.</param>
/// <param name="Solids">What bodies touch, for runs whose triangles or hull are solid; large ones in several parts.</param>
/// <param name="Boxes">What bodies touch otherwise.</param>
internal sealed record BuiltRun(Mesh? Shown, List<Mesh> Solids, List<Bounds> Boxes, RunNotes Notes);
