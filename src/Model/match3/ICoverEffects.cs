namespace match3.model;

/// <summary>Effects on plain cells, on everything under, above and between them, and on the covers of pieces.</summary>
public interface ICoverEffects
{
    void UpdateCell(int index, uint data, float delay);
    void UpdateGlass(int index, uint data, bool hasRune, float delay);
    void RemoveCloud(int index, uint data, float delay);
    void RemoveHiddenField(int index, uint cellData, uint chipData, float delay);
    void UpdateTowel(int index, int length, float delay);
    void RemoveRune(int index, float delay);
    void PlaceCarpet(int index, float delay);
    void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay);
    void ShowChipUpdateVFX(int index, uint oldData, uint newData, float delay);
}
