// Some nights later.
title エピローグ／毎晩が初日
place backstage
music home_bgm/bgm_home_001
enter アヴレル -2.6
enter ニムサ 0.4 think
enter オストレル 2.8
（それから、紙灯り座の決まりがひとつ変わった。／トランクに帰るのは、朝のあいさつがすんでから。）
ニムサ think「ひい、ふう、みい……やだ、満席。／寝つきの悪い人って、こんなにいたのね。」
アヴレル think「でもみんな、三幕めには寝ちゃうんだよ。／あたしの見せ場、四幕めなのに。」
オストレル smile「……大入りの、大いびき。／うちでは、それを大成功と言います。」
アヴレル idle「ねえ。結末、わかっちゃったのにさ。／なんで迷宮は、まだ毎晩かたちを変えるんだろ。」
オストレル point「……行き先が同じでも、／夜は、ひとつずつ違いますから。」
ニムサ tease「それに、あの一番の席のお客さま。／今朝また、置いていったのよ。」
prop story/acorn
move ニムサ 1.6
move オストレル 3.3
ニムサ smile「どんぐり、一個。『あしたのぶん』ですって。／……前売りは、断れないわ。」
prop off
sound lantern
アヴレル start「あ、灯がともった。開演だ！」
move アヴレル -0.8
close アヴレル
アヴレル smile「座長。ここまで糸を持っててくれて、ありがと。／今夜は、ちゃんと寝るんだよ。」
アヴレル wave「だいじょうぶ。あたしたち、ここにいるから。」
wide
music story_bgm/lullaby
pose アヴレル bow
pose ニムサ bow
pose オストレル bow
light night
三人「――つづきは、またあした。」
