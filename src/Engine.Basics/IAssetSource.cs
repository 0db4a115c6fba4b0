namespace Engine;

/// <summary>Gives access to built content, in a folder or in a downloaded archive.</summary>
public interface IAssetSource
{
    /// <summary>Opens a file by its path in the content, such as <c>sounds/click.ogg</c>; null if there is no such file.</summary>
    Stream? Open(string path);
}
