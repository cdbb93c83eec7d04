/*
 * Use picks the material's shader or the plain one, compiles it on first need, enables it and
 * sends transform, size, time and properties as uniforms. Uniforms keep their values in a program
 * between draws, so each Program remembers its last transform and material, to skip what is
 * unchanged and clear what is left over. The batch's own texture has to be bound to slot 0 after
 * Use, because loading a property's texture can take its place there.
 */
using System.Numerics;
using System.Text;
using Gl = Raylib_cs.Rlgl;
using Raylib = Raylib_cs.Raylib;

namespace Fernway.Desktop.Drawing;

/// <summary>Compiles shaders when they are first needed and hands them the properties of materials.</summary>
sealed unsafe class ShaderStore(TextureStore textures)
{
    /// <summary>
    /// Colours leave with alpha multiplied in, which the blend mode set by PictureDrawer relies on.
    /// Locations 0 to 3 have to match the attributes that VertexLayout.Describe sets up.
    /// </summary>
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 vertexPosition;
        layout(location = 1) in vec2 vertexUv;
        layout(location = 2) in vec4 vertexColor;
        layout(location = 3) in vec4 vertexMix;
        uniform vec3 toClip[2];
        out vec2 uv;
        out vec4 tint;
        flat out vec4 mixin;
        void main()
        {
            vec3 place = vec3(vertexPosition, 1);
            gl_Position = vec4(dot(toClip[0], place), dot(toClip[1], place), 0, 1);
            uv = vertexUv;
            tint = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
            mixin = vertexMix;
        }
        """;

    /// <summary>
    /// A shader's own code goes between this and PixelMain and has to define paint(), which gives
    /// the pixel's colour. The empty last line ends the #define before that code begins.
    /// </summary>
    const string PixelHead = """
        #version 330
        in vec2 uv;
        in vec4 tint;
        flat in vec4 mixin;
        uniform sampler2D tex;
        uniform vec2 size;
        uniform float time;
        out vec4 result;
        #define pixel gl_FragCoord.xy

        """;

    const string PixelMain = """

        void main() { result = paint(); }
        """;

    const int FragmentShader = 0x8B30, VertexShader = 0x8B31;

    sealed class Program(uint id)
    {
        readonly Dictionary<string, int> _places = [];

        public uint Id => id;
        /// <summary>
        /// Starts as all zeros, like the uniform of a newly linked program, so the two agree before
        /// the first upload.
        /// </summary>
        public Matrix3x2 ToClip;

        /// <summary>Whose properties it has now.</summary>
        public Material? Material;

        public int Place(string name)
        {
            // A name the program does not use gives -1, and that is remembered as well.
            if (!_places.TryGetValue(name, out var place))
                _places.Add(name, place = Raylib.GetShaderLocation(new Raylib_cs.Shader { Id = id }, name));
            return place;
        }
    }

    readonly Dictionary<Shader, Program> _programs = [];

    /// <summary>Makes the following draw calls look like the material says. <paramref name="toClip"/> leads to the card's -1 to 1.</summary>
    public void Use(Material? material, in Matrix3x2 toClip, Vector2 size, float time)
    {
        var program = Get(material?.Shader ?? Shader.Plain);
        Gl.EnableShader(program.Id);
        if (program.ToClip != toClip)
        {
            program.ToClip = toClip;
            // Matrix3x2 transforms row vectors, so each clip coordinate needs a column: the first
            // row here yields x * M11 + y * M21 + M31 in the vertex code's dot product.
            Span<Vector3> rows = [new(toClip.M11, toClip.M21, toClip.M31), new(toClip.M12, toClip.M22, toClip.M32)];
            fixed (Vector3* values = rows)
                Gl.SetUniform(program.Place("toClip"), values, (int)Raylib_cs.ShaderUniformDataType.Vec3, 2);
        }
        if (material == null)
            return;
        Set(program.Place("size"), new Vector4(size, 0, 0), 2);
        Set(program.Place("time"), new Vector4(time), 1);
        // This has to come before the assignment below, as it reads the old material's properties
        // to know what to clear.
        if (program.Material != material)
            ForgetProperties(program);
        program.Material = material;
        SetProperties(program, material);
    }

    /// <summary>The card keeps the values of the last material: what the next one does not set would be those. Zero is what it means.</summary>
    static void ForgetProperties(Program program)
    {
        if (program.Material == null)
            return;
        foreach (var property in program.Material.Properties)
            if (property.Texture == null)
                Set(program.Place(property.Name), Vector4.Zero, property.Parts);
            else
                SetSlot(program.Place(property.Name), 0);
    }

    void SetProperties(Program program, Material material)
    {
        var slot = 0;
        foreach (var property in material.Properties)
        {
            var place = program.Place(property.Name);
            if (place < 0)
                continue;
            if (property.Texture == null)
            {
                Set(place, property.Value, property.Parts);
                continue;
            }
            // Fetched before the slot changes, because loading binds the texture to whichever slot
            // is active. Property textures count from 1 and leave slot 0 to the batch; properties
            // the program lacks use up no slot.
            var texture = textures.Get(property.Texture);
            Gl.ActiveTextureSlot(++slot);
            Gl.EnableTexture(texture);
            Gl.ActiveTextureSlot(0);
            SetSlot(place, slot);
        }
    }

    static void SetSlot(int place, int slot) => Gl.SetUniform(place, &slot, (int)Raylib_cs.ShaderUniformDataType.Int, 1);

    /// <summary>
    /// The types for one to four floats follow each other, so parts = 2 gives Float + 1, which is
    /// Vec2, and only the first two floats of value are read.
    /// </summary>
    static void Set(int place, Vector4 value, int parts) =>
        Gl.SetUniform(place, &value, (int)Raylib_cs.ShaderUniformDataType.Float + parts - 1, 1);

    Program Get(Shader shader)
    {
        if (_programs.TryGetValue(shader, out var program))
            return program;
        var id = Gl.LoadShaderProgram(Compile(shader, VertexCode, VertexShader), Compile(shader, PixelHead + shader.Code + PixelMain, FragmentShader));
        return _programs[shader] = new Program(id);
    }

    static uint Compile(Shader shader, string code, int kind)
    {
        // The compiler reads up to the zero byte appended here. Characters outside ASCII turn into
        // question marks. An id of 0 throws before Get stores a program, so the next use tries
        // again.
        fixed (byte* text = Encoding.ASCII.GetBytes(code + '\0'))
            return Gl.CompileShader((sbyte*)text, kind) is var id and not 0
                ? id : throw new InvalidOperationException($"The graphics card refuses the shader \"{shader}\".");
    }
}
