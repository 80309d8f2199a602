namespace Korvalo.Engine.Diagnostics;

/// <summary>How grave a log entry is. The numbers are those that stored logs use.</summary>
public enum LogLevel
{
    Error = 0,
    Assertion = 1,
    Warning = 2,
    Information = 3,
    Exception = 4,
}
