using Fernway.Effects;
using Fernway.Save;
using static Fernway.Frame.AssetNames;

namespace Fernway.Frame;

// The sheets that the party needs on every map: its walkers, its vehicles and its emotions. This part of the cache lies here, and
// not in Frame, because it knows what a sheet is.
public sealed partial class UserCacheManager
{
    const int EMO_XML_LOAD_LENGTH = 6, Carriers = 4;
    const string RIDER_XML_DUNGEON = "XmlAnim_4_chara_npc_89", RIDER_XML_RIKU = "XmlAnim_4_chara_npc_55",
        RIDER_XML_SORA = "XmlAnim_4_chara_npc_84", RIDER_XML_UMI = "XmlAnim_4_chara_npc_61";

    /// <summary>Characters up to this one turn in eight directions, the others in four.</summary>
    const int LastOfEightDirections = 2;

    readonly KeptAsset<XmlAnim_Data>[] _party = Kept(ConstantName.PARTY_MAX_LENGTH), _carriers = Kept(Carriers);
    readonly KeptAsset<XmlAnim_Data>[] _feelings = Kept(EMO_XML_LOAD_LENGTH);
    readonly KeptAsset<XmlAnim_Data> _partyScreen = new();

    /// <summary>Loads the sheets of the present party.</summary>
    public void PartyXmls_Load()
    {
        for (var place = 0; place < _party.Length; place++)
            _party[place].Load(
                SaveDataManager.Instance.Party_GetCharacterIDAtOrder(place) is var id and >= 0 ? PartyXmls_GetString(id) : "");
    }

    public bool PartyXmls_CheckLoading() => Array.Exists(_party, sheet => sheet.Loading);

    /// <summary>Null for a place without a walker.</summary>
    public XmlAnim_Data? PartyXmls_Get(int index) => _party[index].Value;

    /// <summary>The key of a character's walking figure.</summary>
    public static string PartyXmls_GetString(int charaId) => charaId switch
    {
        LastOfEightDirections => XmlAnim_8_Names.GetFileName(3),
        < LastOfEightDirections => XmlAnim_8_Names.GetFileName(charaId),
        _ => XmlAnim_4_Names.GetFileName(charaId - 3),
    };

    public void PartyUtilXml_Load() => _partyScreen.Load("XmlAnim_Other_party_chara");
    public bool PartyUtilXml_CheckLoading() => _partyScreen.Loading;

    /// <summary>Small figures of all characters, an animation each.</summary>
    public XmlAnim_Data? PartyUtilXml_GetXml() => _partyScreen.Value;

    public void Rider_Load()
    {
        _carriers[(int)eRider.Dungeon].Load(RIDER_XML_DUNGEON);
        _carriers[(int)eRider.Riku].Load(RIDER_XML_RIKU);
        _carriers[(int)eRider.Sora].Load(RIDER_XML_SORA);
        _carriers[(int)eRider.Umi].Load(RIDER_XML_UMI);
    }

    public bool Rider_CheckLoading() => Array.Exists(_carriers, sheet => sheet.Loading);
    public XmlAnim_Data? Rider_GetXml(eRider e) => (uint)e < Carriers ? _carriers[(int)e].Value : null;

    public void EmoXml_Load()
    {
        for (var i = 0; i < EMO_XML_LOAD_LENGTH; i++)
            _feelings[i].Load($"XmlAnim_Other_other_chara_{i:00}");
    }

    public bool EmoXml_CheckLoading() => Array.Exists(_feelings, sheet => sheet.Loading);
    public XmlAnim_Data? EmoXml_GetXml(int index) => _feelings[index].Value;

    static KeptAsset<XmlAnim_Data>[] Kept(int count) => [.. Enumerable.Range(0, count).Select(_ => new KeptAsset<XmlAnim_Data>())];
}
