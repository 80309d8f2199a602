/*
 * Collects the triangles of one square into a mesh of its own. AddCorner copies a source corner at
 * its first use and reuses that copy afterwards, across all parts. ToMesh comes last, as it hands
 * out the collected mesh itself.
 */
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads;

public static partial class MeshUtils
{
    /// <summary>One square of a mesh that is being cut.</summary>
    private sealed class Chunk
    {
        private readonly Mesh _source;
        private readonly Mesh _mesh = new();

        /// <summary>Where the corners of the source went.</summary>
        private readonly Dictionary<int, int> _vertexMap = [];

        public Chunk(Mesh source)
        {
            _source = source;
            // Emptied first so that each list has the same number as its counterpart in the
            // source.
            _mesh.SubMeshes.Clear();
            foreach (List<int> _ in source.SubMeshes) _mesh.SubMeshes.Add([]);
        }

        /// <param name="part">The list of triangles that it belongs to.</param>
        public void AddCorner(int sourceIndex, int part)
        {
            if (!_vertexMap.TryGetValue(sourceIndex, out int index))
            {
                // The count is read before AddVertex adds the corner, which makes it the new
                // corner's index.
                _vertexMap[sourceIndex] = index = _mesh.Vertices.Count;
                AddVertex(sourceIndex);
            }

            _mesh.SubMeshes[part].Add(index);
        }

        public Mesh ToMesh(string name)
        {
            _mesh.Name = name;
            if (_mesh.Normals.Count == 0) _mesh.RecalculateNormals();
            _mesh.Apply();
            return _mesh;
        }

        private void AddVertex(int index)
        {
            _mesh.Vertices.Add(_source.Vertices[index]);
            Copy(_source.Normals, _mesh.Normals);
            Copy(_source.Tangents, _mesh.Tangents);
            Copy(_source.TextureCoordinates[0], _mesh.TextureCoordinates[0]);
            Copy(_source.Colours, _mesh.Colours);

            void Copy<T>(List<T> from, List<T> to)
            {
                // A list that doesn't match the source's vertices in length is left out, so copied
                // lists stay in step with the new vertices.
                if (from.Count == _source.Vertices.Count) to.Add(from[index]);
            }
        }
    }
}
