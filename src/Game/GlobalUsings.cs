// Each folder is a namespace; the parts of a partial manager keep the namespace of the room that owns it.
global using Fernway.Frame;
global using Fernway.Script;
global using Fernway.Save;
global using static Fernway.Frame.AssetNames;
global using Fernway.Field;
global using Fernway.Effects;
global using Fernway.Ui;
global using Fernway.Battle;
global using Fernway.Debug;
global using Fernway.Menus;
global using Fernway.Scenario;
