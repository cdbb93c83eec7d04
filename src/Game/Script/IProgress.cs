namespace Fernway.Script;

/// <summary>What the rules of the tables ask about the game being played; the save answers.</summary>
public interface IProgress
{
    int Chara_GetLevel(int id);
    /// <summary>-1 for everybody but the two heroes.</summary>
    int Chara_GetJob(int id);
    bool Mat_CheckHave(int index);
}
