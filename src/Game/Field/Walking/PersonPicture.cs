using Fernway.Effects;

namespace Fernway.Field;

/// <summary>What a person is drawn from: a sprite sheet or an effect, whichever the record's view type asks for.</summary>
public readonly record struct PersonPicture(XmlAnim_Data? Sheet, KeyframeData? Effect = null);

/// <summary>A person's picture on its way.</summary>
sealed class PersonPictureLoad(MapData_NPC_Anim looks)
{
    readonly AssetLoad<XmlAnim_Data>? _sheet =
        looks.m_view_type == eNPC_AnimType.Xml ? Engine.Current.Assets.Load<XmlAnim_Data>(looks.m_res_name) : null;

    readonly AssetLoad<KeyframeData>? _effect =
        looks.m_view_type == eNPC_AnimType.Effect ? Engine.Current.Assets.Load<KeyframeData>(looks.m_res_name) : null;

    public bool Waiting => _sheet is { Done: false } || _effect is { Done: false };

    /// <summary>Null when the load failed, which the log tells, or the view type is unknown: the person then stays away.</summary>
    public PersonPicture? Result => _sheet?.Result == null && _effect?.Result == null ? null : new(_sheet?.Result, _effect?.Result);
}
