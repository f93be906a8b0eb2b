using Engine;

namespace Game;

// Loading.
public sealed partial class RecordController
{
    /// <summary>
    /// Puts a saved game in the place of the running one; false where there is none or it can't be read. Then nothing has changed.
    /// The caller clears <see cref="GamePublic.IsLoadRecord"/> after it has changed the screen.
    /// </summary>
    public bool LoadRecord(int index)
    {
        FinishSaves();
        if (!File.Exists(PathOf(index)))
            return false;
        try
        {
            var record = new RecordReader(Encryption.Decrypt(File.ReadAllBytes(PathOf(index))));
            record.Apply();
            GamePublic.Instance.IsLoadRecord = true;
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"SAVE{index}");
            MessageBox.Show("加载存档失败:" + (e is IOException or UnauthorizedAccessException ? "文件无法读取。" : "存档已损坏。"));
            return false;
        }
    }
}
