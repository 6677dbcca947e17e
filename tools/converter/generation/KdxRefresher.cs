namespace LumiKDX.CodeGeneration;

/// <summary>Keeps containers and the registration in step with the row classes that were written.</summary>
static class KdxRefresher
{
    /// <summary>A container that is there already is left as it is.</summary>
    public static void RefreshGeneratedCode(XlsxRefresherSetttings settings)
    {
        string[] names = !Directory.Exists(settings.XlsxableOutputPath) ? []
            : [.. Directory.GetFiles(settings.XlsxableOutputPath, "*.cs").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];
        foreach (string name in names.Where(name => !File.Exists(settings.GetXlsxClassPathFor(name))))
            UtilFile.Replace(settings.GetXlsxClassPathFor(name), UtilCodeGen.GenerateXlsxClass(name));
        UtilFile.Replace(settings.GeneratedExtensionFilePath, UtilCodeGen.GenerateSerializerExtension(names));
    }
}
