namespace Fernway.Tests.Script;

/// <summary>A game being played, as far as the tables ask about it.</summary>
sealed class Played(int level = 1, int job = -1, params int[] materials) : IProgress
{
    public int Chara_GetLevel(int id) => level;
    public int Chara_GetJob(int id) => job;
    public bool Mat_CheckHave(int index) => materials.Contains(index);
}
