using Engine;

// Packs all resources into one file, which opens quicker on old disks. Publishing the game runs it.
if (args.Length != 2)
{
    Console.Error.WriteLine("MakePack FOLDER PACK");
    return 2;
}
ResourcePack.Make(args[0], args[1]);
return 0;
