/*
 * Copies the lists of a mesh into one vertex buffer and one index buffer and draws from them, many
 * instances to a call. Bind comes first: it selects the vertex array and, when the mesh's version
 * differs from the uploaded one, runs Upload, which refills both buffers and the table of
 * sub-meshes. CountTriangles and Draw read that table, and Draw relies on the vertex array that
 * Bind left selected. MeshStore makes these objects and disposes of them once the mesh is gone.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// A mesh's copy on the graphics card. Each of its lists lies there in one piece; directions, colours and finishes with as many digits as are seen.
/// </summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    /// <summary>Where the three rows of an object's place in the world and its colour come in, one of each for each instance.</summary>
    public const uint InstanceLocation = 11;
    private const uint InstanceRows = 4;

    /// <summary>
    /// Bind's loop stops before this one, so bones and shares never get the -1 of a missing list.
    /// </summary>
    private const uint BonesLocation = 9;
    private const uint SharesLocation = 10;

    /// <summary>So many corners are packed at a time.</summary>
    private const int PackCount = 2048;

    private readonly GL _gl;
    private readonly uint _array;
    private readonly uint _corners;
    private readonly uint _indices;
    private readonly List<(int First, int Count)> _subMeshes = [];
    /// <summary>
    /// Bit n is set when the list for location n is absent.
    /// </summary>
    private uint _missing;
    /// <summary>
    /// Stays -1 until the first upload, by which Upload tells a first filling from a later one.
    /// </summary>
    private int _version = -1;

    public GpuMesh(GraphicsDevice device, Mesh source)
    {
        _gl = device.Gl;
        // Held weakly, so that this copy doesn't keep the mesh alive and MeshStore.Tidy can notice
        // its end.
        Source = new WeakReference<Mesh>(source);
        _array = _gl.GenVertexArray();
        _corners = _gl.GenBuffer();
        _indices = _gl.GenBuffer();
    }

    public WeakReference<Mesh> Source { get; }

    /// <summary>Makes it the mesh that the next draw calls use, in its present state.</summary>
    public void Bind(Mesh mesh)
    {
        // Must come before Upload, because the attribute settings and the index buffer are
        // recorded in the vertex array bound at that time.
        _gl.BindVertexArray(_array);
        if (_version != mesh.Version) Upload(mesh);

        // Parts that the mesh lacks read as -1. Drawing may have changed these values, so they are set each time.
        for (uint location = 1; location < BonesLocation; location++)
        {
            if ((_missing & (1u << (int)location)) != 0) _gl.VertexAttrib4(location, -1f, -1f, -1f, -1f);
        }
    }

    public int CountTriangles(int subMesh) => _subMeshes[subMesh].Count / 3;

    /// <summary>Draws it once for each place in the world, from a buffer that holds a <see cref="MeshCopy"/> for each.</summary>
    public void Draw(int subMesh, uint places, int firstPlace, int count)
    {
        (int first, int length) = _subMeshes[subMesh];
        if (length == 0) return;
        // Attribute pointers remember the buffer bound here. Their start is shifted to firstPlace,
        // so the call's instance 0 reads that copy; row 2 begins 32 bytes into it.
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, places);
        for (uint row = 0; row < InstanceRows; row++)
        {
            _gl.VertexAttribPointer(InstanceLocation + row, 4, VertexAttribPointerType.Float, false, MeshCopy.Size,
                (void*)(firstPlace * MeshCopy.Size + row * 16));
        }

        _gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)length, DrawElementsType.UnsignedInt, (void*)(first * sizeof(int)),
            (uint)count);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
    }

    private void Upload(Mesh mesh)
    {
        // Read before _version changes: a mesh uploaded a second time counts as one that goes on
        // changing.
        BufferUsageARB usage = _version < 0 ? BufferUsageARB.StaticDraw : BufferUsageARB.DynamicDraw;
        _version = mesh.Version;
        UploadCorners(mesh, usage);
        UploadIndices(mesh, usage);
        for (uint row = 0; row < InstanceRows; row++)
        {
            // A divisor of 1 moves these on once per instance instead of once per corner. Draw
            // sets where they point.
            _gl.EnableVertexAttribArray(InstanceLocation + row);
            _gl.VertexAttribDivisor(InstanceLocation + row, 1);
        }

        // Last, since both uploads still read the mesh's lists.
        if (mesh.IsOnlyShown) mesh.LetGo();
    }

    private void UploadCorners(Mesh mesh, BufferUsageARB usage)
    {
        int count = mesh.Vertices.Count;
        // Must equal what the calls below write. Packing turns a normal's 12 bytes into 4 and a
        // colour's or finish's 16 into 8, so 100 corners with places, normals and colours need
        // 1200 + 400 + 800 = 2400 bytes.
        nint size = SizeOf(mesh.Vertices, count) + SizeOf(mesh.Normals, count) / 3 + SizeOf(mesh.Colours, count) / 2 + SizeOf(mesh.Finishes, count) / 2
            + SizeOf(mesh.Tangents, count) + SizeOf(mesh.BoneWeights, count);
        foreach (List<Vector4> channel in mesh.TextureCoordinates) size += SizeOf(channel, count);

        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)size, null, usage);
        // Open only sets bits, so those of the last upload are cleared here.
        _missing = 0;
        nint offset = 0;
        Put(0, 3, mesh.Vertices, count, ref offset);
        PutPacked<Vector3, uint>(1, VertexAttribPointerType.Int2101010Rev, mesh.Normals, count, CornerPacking.ToTenBits, ref offset);
        PutPacked<Vector4, ulong>(2, VertexAttribPointerType.HalfFloat, mesh.Colours, count, CornerPacking.ToHalves, ref offset);
        PutPacked<Vector4, ulong>(3, VertexAttribPointerType.HalfFloat, mesh.Finishes, count, CornerPacking.ToHalves, ref offset);
        for (uint channel = 0; channel < 4; channel++) Put(4 + channel, 4, mesh.TextureCoordinates[channel], count, ref offset);
        Put(8, 4, mesh.Tangents, count, ref offset);
        PutBones(mesh, count, ref offset);
    }

    private void Put<T>(uint location, int parts, List<T> list, int count, ref nint offset)
        where T : unmanaged
    {
        if (!Open(location, list, count)) return;
        _gl.VertexAttribPointer(location, parts, VertexAttribPointerType.Float, false, (uint)sizeof(T), (void*)offset);
        Copy<T>(CollectionsMarshal.AsSpan(list), ref offset);
    }

    private void PutPacked<T, TPacked>(uint location, VertexAttribPointerType type, List<T> list, int count, Packer<T, TPacked> pack, ref nint offset)
        where T : unmanaged
        where TPacked : unmanaged
    {
        if (!Open(location, list, count)) return;
        // Only the ten-bit form is normalised, so its integers reach the shader as fractions; half
        // floats are taken as they are.
        _gl.VertexAttribPointer(location, 4, type, type is VertexAttribPointerType.Int2101010Rev, (uint)sizeof(TPacked), (void*)offset);
        // Bounds the stack room: 5000 corners go through in pieces of 2048, 2048 and 904. The
        // pieces join without a gap in the buffer, so one pointer serves them all.
        Span<TPacked> packed = stackalloc TPacked[Math.Min(count, PackCount)];
        for (ReadOnlySpan<T> left = CollectionsMarshal.AsSpan(list); left.Length > 0; left = left[Math.Min(left.Length, PackCount)..])
        {
            ReadOnlySpan<T> next = left[..Math.Min(left.Length, PackCount)];
            pack(next, packed);
            Copy<TPacked>(packed[..next.Length], ref offset);
        }
    }

    /// <summary>Says whether the mesh has that list.</summary>
    private bool Open<T>(uint location, List<T> list, int count)
        where T : unmanaged
    {
        if (SizeOf(list, count) == 0)
        {
            // With the array off, the shader reads the constant that Bind sets for this bit.
            _missing |= 1u << (int)location;
            _gl.DisableVertexAttribArray(location);
            return false;
        }

        _gl.EnableVertexAttribArray(location);
        return true;
    }

    private void PutBones(Mesh mesh, int count, ref nint offset)
    {
        if (SizeOf(mesh.BoneWeights, count) == 0)
        {
            _gl.DisableVertexAttribArray(BonesLocation);
            _gl.DisableVertexAttribArray(SharesLocation);
            return;
        }

        uint stride = (uint)sizeof(BoneWeights);
        _gl.EnableVertexAttribArray(BonesLocation);
        _gl.EnableVertexAttribArray(SharesLocation);
        _gl.VertexAttribPointer(BonesLocation, 4, VertexAttribPointerType.Int, false, stride, (void*)offset);
        // The shares lie behind the four bone numbers, 16 bytes into each entry.
        _gl.VertexAttribPointer(SharesLocation, 4, VertexAttribPointerType.Float, false, stride, (void*)(offset + 4 * sizeof(int)));
        Copy<BoneWeights>(CollectionsMarshal.AsSpan(mesh.BoneWeights), ref offset);
    }

    private void Copy<T>(ReadOnlySpan<T> list, ref nint offset)
        where T : unmanaged
    {
        nint size = (nint)list.Length * sizeof(T);
        fixed (T* first = list) _gl.BufferSubData(BufferTargetARB.ArrayBuffer, offset, (nuint)size, first);
        offset += size;
    }

    private void UploadIndices(Mesh mesh, BufferUsageARB usage)
    {
        int total = 0;
        _subMeshes.Clear();
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            // Sub-meshes of 300 and 60 indices give (0, 300) and (300, 60).
            _subMeshes.Add((total, triangles.Count));
            total += triangles.Count;
        }

        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(total * sizeof(int)), null, usage);
        for (int i = 0; i < mesh.SubMeshes.Count; i++)
        {
            fixed (int* first = CollectionsMarshal.AsSpan(mesh.SubMeshes[i]))
            {
                _gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, _subMeshes[i].First * sizeof(int),
                    (nuint)(mesh.SubMeshes[i].Count * sizeof(int)), first);
            }
        }
    }

    /// <summary>A list that doesn't have one entry for each corner doesn't count.</summary>
    private static nint SizeOf<T>(List<T> list, int count) => list.Count == count ? (nint)count * Unsafe.SizeOf<T>() : 0;

    /// <summary>
    /// The target may be longer than the values, as with a shorter last piece in PutPacked.
    /// </summary>
    private delegate void Packer<T, TPacked>(ReadOnlySpan<T> values, Span<TPacked> packed);
}
