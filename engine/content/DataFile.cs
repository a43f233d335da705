namespace Zeza.Engine;

/// <summary>A record that lies in a file of its own, shared by all scenes that name it. Its file is read as a component's element would be.</summary>
public abstract class DataFile;
