namespace Fernway.Tests.Effects;

/// <summary>Sprite sheets for tests.</summary>
static class Sheets
{
    /// <summary>One animation whose pictures lie side by side, a tick each.</summary>
    public static XmlAnim_Data Counting(int pictures) => new()
    {
        m_modules = [.. Enumerable.Range(0, pictures).SelectMany(i => new short[] { (short)i, 0, 1, 1 })],
        m_frames = [.. Enumerable.Range(0, pictures).SelectMany(i => new short[] { (short)i, 1, 0, 0, 0, 0, 0, 0, 0, 0 })],
        m_sprites = [.. Enumerable.Range(0, pictures).SelectMany(i => new short[] { (short)i, 0, 0, 0 })],
        m_actions = [0, (short)pictures, 0, 0, 0, 0],
        m_sequences = [.. Enumerable.Range(0, pictures).Select(i => (short)i)],
        m_texture = new Texture(pictures, 1),
    };

    /// <summary>Sixteen animations of one and the same picture.</summary>
    public static XmlAnim_Data Plain(eXmlType type) => new()
    {
        m_modules = [0, 0, 24, 32],
        m_frames = [0, 1, 0, 0, 0, 0, 0, 0, 0, 0],
        m_sprites = [0, -12, -32, 0],
        m_actions = [.. Enumerable.Range(0, 16).SelectMany(_ => new short[] { 0, 1, 0, 0, 0, 0 })],
        m_sequences = [0],
        m_texture = new Texture(24, 32),
        m_user_val_1 = type,
    };
}
