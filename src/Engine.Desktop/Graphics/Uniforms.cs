using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Hands values to shaders. The engine's matrices are for row vectors, raylib's for column vectors: they are turned round here and
/// nowhere else.
/// </summary>
internal static unsafe class Uniforms
{
    public static int Find(uint program, string name)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + "\0")) return Rlgl.GetLocationUniform(program, (sbyte*)text);
    }

    public static void Set(int location, in Matrix4x4 matrix) => Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(matrix));

    /// <summary>Three columns for each bone; the fourth is always the same.</summary>
    public static void SetPose(int location, ReadOnlySpan<Matrix4x4> bones)
    {
        var columns = stackalloc Vector4[bones.Length * 3];
        for (var i = 0; i < bones.Length; i++)
        {
            var turned = Matrix4x4.Transpose(bones[i]);
            columns[i * 3] = new Vector4(turned.M11, turned.M12, turned.M13, turned.M14);
            columns[i * 3 + 1] = new Vector4(turned.M21, turned.M22, turned.M23, turned.M24);
            columns[i * 3 + 2] = new Vector4(turned.M31, turned.M32, turned.M33, turned.M34);
        }
        Rlgl.SetUniform(location, columns, (int)ShaderUniformDataType.Vec4, bones.Length * 3);
    }

    public static void Set(int location, Vector3 value) => Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Vec3, 1);

    public static void Set(int location, Vector4 value) => Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Vec4, 1);

    public static void Set(int location, float value) => Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Float, 1);

    public static void Set(int location, int value) => Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Int, 1);
}
