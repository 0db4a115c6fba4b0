using Game;

namespace Workbench.Publish;

/// <summary>A copy of the game for players. This class knows which folders and further files each operating system expects.</summary>
/// <param name="System">The runtime identifier of .NET, such as <c>win-x64</c>.</param>
/// <param name="Folder">The folder in which the copy is made.</param>
internal sealed record PlayersCopy(string System, string Folder)
{
    private bool IsForMac => System.StartsWith("osx", StringComparison.Ordinal);

    /// <summary>On a Mac, the folder "Contents" within the folder that the system shows as one program.</summary>
    private string MacApp => Path.Combine(Folder, $"{GameStart.Title}.app", "Contents");

    public string Programs => IsForMac ? Path.Combine(MacApp, "MacOS") : Folder;

    /// <summary>The folder in which the game looks for its content.</summary>
    public string Data => IsForMac ? Path.Combine(MacApp, "Resources") : Folder;

    /// <summary>Adds the icon, and the files by which the system lists the game among its programs. On Windows, both are in the program itself.</summary>
    public void Complete(ProgramIcon icon)
    {
        if (IsForMac)
        {
            File.WriteAllBytes(Path.Combine(Data, "icon.icns"), icon.ForMac());
            File.WriteAllText(Path.Combine(MacApp, "Info.plist"), MacInfo);
        }
        else if (System.StartsWith("linux", StringComparison.Ordinal))
        {
            File.WriteAllBytes(Path.Combine(Folder, "icon.png"), icon.Largest);
            string script = Path.Combine(Folder, "add-to-menu");
            File.WriteAllText(script, LinuxMenu);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(script, (UnixFileMode)0b111_101_101);
        }
    }

    private static string MacInfo => $"""
        <?xml version="1.0" encoding="UTF-8"?>
        <plist version="1.0">
        <dict>
            <key>CFBundleName</key><string>{GameStart.Title}</string>
            <key>CFBundleExecutable</key><string>{GameStart.Title}</string>
            <key>CFBundleIdentifier</key><string>{GameStart.Id}</string>
            <key>CFBundlePackageType</key><string>APPL</string>
            <key>CFBundleIconFile</key><string>icon</string>
            <key>NSHighResolutionCapable</key><true/>
        </dict>
        </plist>

        """;

    /// <summary>
    /// The script "add-to-menu", by which players add the game to their desktop's menu. The menu's entry starts the game by <c>env</c>, since some menus don't
    /// find a program with a % in its path.
    /// </summary>
    private static string LinuxMenu => $"""
        #!/bin/sh
        # Shows The Long Ebb in this desktop's menu. Run it again when the folder was moved.
        here=$(cd "$(dirname "$0")" && pwd)
        run=$(printf %s "$here" | sed 's/[\\"`$]/\\&/g; s/\\/\\\\/g; s/%/%%/g') # These mean something in a menu.
        menu=${'{'}XDG_DATA_HOME:-$HOME/.local/share{'}'}/applications
        mkdir -p "$menu"
        cat >"$menu/{GameStart.Id}.desktop" <<END
        [Desktop Entry]
        Type=Application
        Name={GameStart.Title}
        Exec=env "$run/{GameStart.Title}"
        Icon=$here/icon.png
        StartupWMClass={GameStart.Id}
        Categories=Game;AdventureGame;
        END

        """;
}
